/*
 * Shows one switch per consent question and hands the combined answer to the callback it was
 * given. Layout builds the panel and, through Line, fills the list of switches that SetAll changes
 * and Done reads. Closing the form any other way than by Done leaves the callback uncalled, so an
 * earlier answer stands.
 */
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>
/// The consent form: four questions with nothing preselected. It can be closed without "Done" only if the player has answered before.
/// </summary>
public sealed class ConsentForm(Consent? before, Action<Consent> answered) : Overlay(order: 110)
{
    /// <summary>
    /// The order here is the order on the panel. Each key also needs a text under the same key with
    /// "_note" added.
    /// </summary>
    static readonly (Consent Consent, string Icon, string Key)[] s_questions =
    [
        (Consent.Storage, Icons.Key, "consent_storage"),
        (Consent.PersonalAds, Icons.Heart, "consent_personal_ads"),
        (Consent.AdMeasurement, Icons.Ad, "consent_ad_measurement"),
        (Consent.Analytics, Icons.Trophy, "consent_analytics"),
    ];

    readonly List<(Consent Consent, Switch Switch)> _switches = [];

    protected override SceneObject Layout()
    {
        // Two buttons and the gap of 24 between them fill the inner width, so this 24 must match
        // the row's spacing.
        const float Half = (Panels.Inner - 24) / 2;
        var panel = Panels.Of(new Insets(Panels.Margin, 36, Panels.Margin, 62), spacing: 42,
            new Column().In(Box.Across(),
                Panels.Title().In(Box.Of(700, 114)).Key("consent_title"),
                Fonts.BodyLight(34).Tells(align: TextAlign.Centre).In(Box.Across()).Key("consent_lead")),
            new Column { Spacing = 20 }.In(Box.Across(), [.. s_questions.Select(Line)]),
            new Row { Spacing = 24 }.In(Box.Across(100),
                new PushButton { Tones = Tones.Neutral, Clicked = () => SetAll(false) }.In(Box.Of(Half, 100)).Key("consent_all_off"),
                new PushButton { Tones = Tones.Neutral, Clicked = () => SetAll(true) }.In(Box.Of(Half, 100)).Key("consent_all_on")),
            new PushButton { IsDisplay = true, TextSize = 72, Clicked = Done }.In(Box.Of(560, 140)).Key("consent_done"));
        return before is null ? panel : panel.Closable(Dismiss);
    }

    protected override void Back()
    {
        if (before != null) Dismiss();
    }

    /// <summary>
    /// Adds to the list of switches as a side effect, so it must run once per question. With no
    /// earlier answer the switch starts off.
    /// </summary>
    SceneObject Line((Consent Consent, string Icon, string Key) question)
    {
        var toggle = new Switch();
        toggle.SetQuietly(before?.HasFlag(question.Consent) ?? false);
        _switches.Add((question.Consent, toggle));
        var words = new Column().In(Box.Fill(left: 120, right: 160),
            Fonts.Action(40).Says(align: TextAlign.Left).Shrinks(26).In(Box.Across(50)).Key(question.Key),
            Fonts.BodyLight(32).Tells().In(Box.Across()).Key(question.Key + "_note"));
        return Panels.SwitchLine(148, new Icon(question.Icon), words, toggle).Named(question.Key);
    }

    /// <summary>
    /// Changes only the switches; the answer is given by Done.
    /// </summary>
    void SetAll(bool isOn)
    {
        foreach (var (_, toggle) in _switches) toggle.Value = isOn;
    }

    /// <summary>
    /// A second click after dismissal is ignored, so the answer is given once. It is passed on
    /// before Dismiss, so whoever waits for the dismissal finds it stored. Storage and Analytics
    /// switched on give Storage | Analytics; all off gives None, which is an answer too, unlike
    /// null.
    /// </summary>
    void Done()
    {
        if (IsDismissed) return;
        answered(_switches.Aggregate(Consent.None, static (given, line) => line.Switch.Value ? given | line.Consent : given));
        Dismiss();
    }
}
