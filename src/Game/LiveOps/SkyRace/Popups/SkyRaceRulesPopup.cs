/*
 * Lays out the race's rules as a fixed panel with a title, four lines of icon and text, and a
 * button to dismiss it.
 */
namespace Spindrift.LiveOps;

/// <summary>Explains the rules of the race.</summary>
public sealed class SkyRaceRulesPopup : SinglePlayerEventBasePopup
{
    public const string PopupName = "SkyRaceRules";

    /// <summary>
    /// The button and the panel's own way of closing share onCloseButton, so both leave by the same
    /// path.
    /// </summary>
    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 50, Panels.Margin, 60), spacing: 22,
        Panels.Title().In(Box.Across(120)).Key("race_title"),
        EventArt.Line(new Icon(Icons.Race), "race_rule_win"),
        EventArt.Line(new Icon(Icons.Clock), "race_rule_rivals"),
        EventArt.Line(new Icon(Icons.ChestEpic), "race_rule_chests"),
        EventArt.Line(new Icon(Icons.Info), "race_rule_online"),
        new SceneObject("Foot", Box.Across(160))
        {
            new PushButton { IsDisplay = true, TextSize = 76, Clicked = onCloseButton }.In(Box.On(0.5f, 0, 440, 140, y: 70)).Key("ok"),
        }).Closable(onCloseButton);
}
