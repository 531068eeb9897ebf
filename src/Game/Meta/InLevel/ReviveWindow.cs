using Spindrift.AdOffers;
using Spindrift.Ads;
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>
/// Offers to continue the run after the ball was lost, for an ad or for gems. If the window closes in any other way the run is given up,
/// since it waits for an answer.
/// </summary>
public sealed class ReviveWindow : UIDisplayWindow, IWindowBackHandler
{
    const int PriceInGems = 10;

    /// <summary>The percentage from which on the player is told what remains rather than what was reached.</summary>
    const int Half = 50;

    public FeelParameters m_feel = new() { m_useVibro = true, m_vibrationPresetType = VibrationPresetType.LightImpact };

    readonly Label m_progressDescription = Fonts.BodyLight(46, Palette.Lamp).Tells(align: TextAlign.Centre).Shrinks(30),
        m_reviveButtonMessage = new() { Style = Fonts.Body(36, Palette.Foam), Margins = new Insets(14, 0, 0, 0) },
        _title = Fonts.Display(136, Palette.Saffron).Lifted().Says().Shrinks(60);

    readonly PushButton m_reviveButton = new() { IsDisplay = true, TextSize = 96, IconSize = 124, Breathes = true },
        m_reviveGemsButton = new() { IsDisplay = true, TextSize = 96, Breathes = true, Tones = Tones.Buy },
        m_giveupButton = new() { Tones = Tones.Neutral };

    readonly GaugeFace _gauge = new();
    readonly Icon[] _hearts = [new(Icons.Heart), new(Icons.Heart), new(Icons.Heart)];
    readonly LateActions _actions = new();
    readonly RewardedButton _reviveAd;
    bool _isAnswered;

    public ReviveWindow()
    {
        _reviveAd = new RewardedButton(m_reviveButton, AdPlacements.Revive, () => Revive(null))
        {
            WatchingChanged = () => m_giveupButton.Interactable = !_reviveAd!.IsWatching,
        };
        m_progressDescription.Anchor = TextAnchor.Middle;       // The text of a mode may have two lines.
        m_reviveGemsButton.Clicked = PressReviveGems;
        m_giveupButton.Clicked = PressGiveUp;
    }

    public override bool UsesQueue => true;

    protected override bool PausesGame => true;

    static UpgradeOfferManager? Counters => UpgradeOfferManager.Instance;

    /// <summary>Gives up the run. The back key does so too, but no sooner than a finger can.</summary>
    public void PressGiveUp()
    {
        if (_reviveAd.IsWatching || _isAnswered) return;
        CloseWindow();
        LevelManager.Instance?.ContinueGiveUp();
    }

    void IWindowBackHandler.HandleBack()
    {
        if (_actions.AreOpen) PressGiveUp();
    }

    protected override SceneObject Layout() => new("Revive", Box.Fill())
    {
        Paper.Embers().At(540, 206, 0, 0),
        // The buttons end above the upgrades of the HUD, even if a banner has raised those: a finger is still buying there.
        new PanelFace().At(70, 426, 940, 1010,
            _title.At(40, 246, 860, 150),
            m_progressDescription.At(30, 404, 880, 108),
            new SceneObject("Actions", Box.Fill())
            {
                _actions,
                m_reviveButton.At(60, 538, 820, 196).Key("revive_button"),
                m_reviveGemsButton.At(60, 538, 820, 196),
                new Row { Spacing = 12 }.At(60, 770, 820, 50, [
                    .. _hearts.Select(static heart => heart.In(Box.Of(50, 50))), m_reviveButtonMessage.In(Box.Fit()),
                ]),
                m_giveupButton.At(260, 864, 420, 110).Key("revive_give_up"),
            }),
        _gauge.At(272, 118, 536, 536, new Icon(Icons.Heart).In(Box.Of(210, 210))),
    };

    protected override void OpenedElement()
    {
        _isAnswered = LevelManager.Instance is { IsRunFinished: true };
        if (_isAnswered) HideWindow();          // The run ended while this window waited behind another one.
        FillWindow();
        _actions.Bring();
        var (passed, all) = RunProgress.Rings();
        _gauge.Count = all;
        _gauge.Object.CancelTweens();
        _gauge.Object.Count(0, passed, 0.7f, reached => _gauge.Lit = (int)MathF.Round(reached)).Ease(Ease.SineOut).Unscaled();
    }

    protected override void ClosedElement()
    {
        // When the scene ends, the run ends with it. In all other cases the run still waits for an answer.
        if (!_isAnswered && Object.Active) LevelManager.Instance?.ContinueGiveUp();
    }

    void FillWindow()
    {
        var run = LevelManager.Instance;
        var left = Counters?.ReviveCount ?? 0;
        var reached = RunProgress.Percent;
        _title.Text = Loc.Get(reached < Half ? "revive_title_early" : "revive_title");
        m_progressDescription.Text = run?.InfiniteSession?.GetReviveDescription() ?? run?.DungeonSession?.GetReviveDescription()
            ?? reached switch
            {
                >= Half => Loc.Format("revive_only_remains", 100 - reached),
                > 0 => Loc.Format("revive_reached", reached),
                _ => "",
            };
        m_reviveButtonMessage.Text = Loc.Format("remaining_attempts", left, UpgradeOfferManager.RevivesOfRun);
        for (var i = 0; i < _hearts.Length; i++)
        {
            _hearts[i].Grey = i < left ? 0 : 1;
            _hearts[i].Color = Color.White.Fade(i < left ? 1 : 0.35f);
        }
        var costsGems = left is > 0 and < UpgradeOfferManager.RevivesOfRun && OrbiskConfigSystem.Instance is { ReviveUseGems: true };
        m_reviveButton.Object.ActiveSelf = !costsGems;
        m_reviveGemsButton.Object.ActiveSelf = costsGems;
        m_reviveGemsButton.Text = $"{Loc.Get("revive_button")} <sprite name=\"{Icons.Gem}\">{PriceInGems}";
        m_reviveGemsButton.Interactable = CanPay();
        _reviveAd.Offer(left > 0 && !costsGems);
    }

    void PressReviveGems()
    {
        if (_isAnswered || !CanPay()) return;
        Revive(static () =>
        {
            Resolver.Need<IGlobalVariables>().For("revive").SubtractCurrency(Currency.Gems, PriceInGems, save: true);
            Resolver.Find<IOfferAnalytics>()?.ReviveByGems();
        });
    }

    void Revive(Action? pay)
    {
        if (_isAnswered) return;
        _isAnswered = true;
        pay?.Invoke();
        if (Counters is { } counters) counters.ReviveCount--;
        FillWindow();
        LevelManager.Instance?.ContinueWithRevive();
        CloseWindow();
    }

    void CloseWindow()
    {
        _isAnswered = true;
        m_feel.Play();
        HideWindow();
    }

    static bool CanPay() => Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Gems) >= PriceInGems;
}
