using Spindrift.AdOffers;

namespace Spindrift.Modes;

/// <summary>Offers more time for an ad when the time is up. The run waits meanwhile, so closing the window in any way declines.</summary>
public sealed class TimeAttackExtendPopup : UIDisplayWindow, IWindowBackHandler
{
    public const string AdPlacement = "time_attack_extend";

    readonly TimeAttackRunSession _run;
    readonly PushButton playButton = new() { IsDisplay = true, TextSize = 96, IconSize = 124, Breathes = true },
        laterButton = new() { Tones = Tones.Neutral };

    readonly DialFace _dial = new() { From = Palette.VioletLo, To = Palette.VioletHi };
    readonly RewardedButton _ad;
    Action<bool>? _decision;

    TimeAttackExtendPopup(TimeAttackRunSession run, Action<bool> decided)
    {
        (_run, _decision) = (run, decided);
        _ad = new RewardedButton(playButton, AdPlacement, () => Decide(_run.ApplyExtension()))
        {
            WatchingChanged = () => laterButton.Interactable = !_ad!.IsWatching,
        };
        laterButton.Clicked = Finish;
    }

    public override bool UsesQueue => true;

    protected override bool PausesGame => true;

    protected override bool EndsRun => true;

    bool HasAd => playButton.Interactable || _ad.IsWatching || _decision is null;

    /// <param name="decided">Called exactly once, with whether the run was extended.</param>
    public static void Show(TimeAttackRunSession session, Action<bool> decided)
    {
        if (BehaviourMenuWindows.Current is not { } windows) decided(false);
        else windows.ShowWindow(windows.AddFactory((_, built) => built(new TimeAttackExtendPopup(session, decided))));
    }

    /// <summary>Declines, also by the back key. Ignored while the ad plays, which would be watched for nothing.</summary>
    public void Finish()
    {
        if (!_ad.IsWatching) Decide(false);
    }

    void IWindowBackHandler.HandleBack() => Finish();

    protected override SceneObject Layout() => new("TimeUp", Box.Fill())
    {
        new PanelFace().At(70, 640, 940, 960,
            Fonts.Display(136, Palette.VioletHi).Lifted().Says().Shrinks(60).At(40, 264, 860, 150).Key("ta_time_up_title"),
            Fonts.BodyLight(46, Palette.Lamp).Says().Shrinks(28).At(40, 430, 860, 70)
                .Key("ta_time_up_text", () => TimeAttackFormat.Precise(_run.ResultMs)),
            playButton.At(60, 538, 820, 196),
            laterButton.At(260, 796, 420, 110).Key("ta_finish")),
        _dial.At(272, 332, 536, 536, new Icon(Icons.Clock).In(Box.Of(230, 230))),
    };

    protected override void Wake() => this.Follow(ShowOffer).Language().Value(() => HasAd);

    protected override void OpenedElement()
    {
        if (_run.IsFinished)
        {
            Decide(false);      // the run ended while this waited behind another window
            return;
        }
        _ad.Offer(true);
        ShowOffer();
        _run.Analytics.ExtendOffered(HasAd);
        // The time given by the ad, as a share of a minute on a clock's face.
        var share = MathF.Min(1, _run.Config.Timer.ExtendBonusMs / 60_000f);
        _dial.Object.Count(0, share, 0.7f, reached => _dial.Share = reached).Ease(Ease.SineOut).Unscaled();
    }

    protected override void ClosedElement()
    {
        if (Object.Active) Decide(false);       // the run ends with its scene
    }

    void ShowOffer() => playButton.Text = HasAd
        ? TimeAttackText.Get("ta_extend_button", TimeAttackFormat.Delta(_run.Config.Timer.ExtendBonusMs))
        : TimeAttackText.Get("ta_ad_unavailable");

    void Decide(bool isExtended)
    {
        if (_decision is not { } decision) return;
        _decision = null;
        HideWindow();
        decision(isExtended);
    }
}
