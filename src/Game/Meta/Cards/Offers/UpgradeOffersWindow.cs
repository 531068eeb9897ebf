using Spindrift.Ads;
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>
/// Offers up to three cards when the run reaches a new level, of which the player takes one. The game is paused meanwhile. The experience
/// bar continues when the window has closed, for whatever reason.
/// </summary>
public partial class UpgradeOffersWindow : UIDisplayWindow, IUpgradeOffersHost, IWindowBackHandler
{
    /// <summary>Seconds that the chosen card is visible before the window fades out.</summary>
    const float CloseAfter = 0.15f;

    sealed class Shared
    {
        public Action? Closed;
    }

    public FeelParameters m_feel = FeelParameters.Of(SoundNumber.CardTaken, VibrationPresetType.LightImpact);

    readonly UpgradeOfferCard[] m_upgradeOfferCards = [new(), new(), new()];
    readonly SceneObject _heading = new("Heading", Box.Of(1080, 400));
    int _bonusCardIndex = -1;
    bool _closing, _dismissingOnLevelStop;

    /// <summary>Raised when any window with a card offer has closed completely.</summary>
    public static event Action OnAnyWindowClosed
    {
        add => Game.Shared<Shared>().Closed += value;
        remove => Game.Shared<Shared>().Closed -= value;
    }

    /// <summary>Raised when the window begins to close.</summary>
    public event Action? OnCloseWindow;

    public override bool UsesQueue => true;

    protected override bool PausesGame => true;

    protected override bool IsFullScreen => true;

    static UpgradeOfferManager? Offers => UpgradeOfferManager.Instance;

    public void LockButtons()
    {
        foreach (var card in m_upgradeOfferCards) card.Lock();
        _actions.Close();
    }

    public void CloseWindow()
    {
        if (_closing || !isVisible) return;
        _closing = true;
        LockButtons();
        Events.Tell(OnCloseWindow);
        m_feel.Play();
        Run(Close());
    }

    /// <summary>Does nothing: the player must choose a card, and a stray press must not lose it.</summary>
    void IWindowBackHandler.HandleBack() { }

    protected override SceneObject Layout()
    {
        var cards = new SceneObject("Cards", Box.At(540, 908, 0, 0));
        for (var i = 0; i < m_upgradeOfferCards.Length; i++)
        {
            cards.Add(m_upgradeOfferCards[i].In(Box.Of(UpgradeOfferCard.Width, UpgradeOfferCard.Height)));
            m_upgradeOfferCards[i].Initialize(i, this);
        }
        _heading.Add(Fonts.Display(150, Palette.Saffron).Lifted().Says().Shrinks(60).At(40, 0, 1000, 160).Key("card_offer_title"));
        _heading.Add(Fonts.Label(42).Lifted().Says().At(40, 166, 1000, 60).Key("card_offer_choose"));
        return new SceneObject("Offer", Box.Fill())
        {
            new DimFace().In(Box.Fill()),
            new SceneObject("Column", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                new RaysFace { Color = Palette.Abyss5.Fade(0.2f) }.At(540, 670, 0, 0),
                Paper.Sinking().At(540, 160, 0, 0),
                _heading.In(0, 170, 1080, 400),
                cards,
                // These end above the upgrades of the HUD, even if a banner has raised those: a finger is still buying there.
                new SceneObject("Actions", Box.At(0, 1264, 1080, 136))
                {
                    _actions,
                    m_refreshFreeButton.At(70, 0, 450, 136).Key("card_offer_refresh"),
                    m_refreshAdsButton.At(70, 0, 450, 136).Key("card_offer_refresh"),
                    m_obtainButton.At(560, 0, 450, 136).Key("card_offer_take_all"),
                },
            },
        };
    }

    protected override void OpenedElement()
    {
        _closing = _dismissingOnLevelStop = false;
        _bonusCardIndex = -1;
        LevelManager.OnLevelStopAction += OnLevelStopped;
        ControlButtonController.Instance?.BeginUpgradeCounterDefer();
        m_obtainButton.Object.ActiveSelf = LevelManager.Instance is not { IsDungeon: true };
        _heading.PopIn(delay: Motion.FadeTime / 2);     // the head of the run fades out where the title appears
        foreach (var card in m_upgradeOfferCards) card.OffView();
        // Dungeons offer cards between two stages, when the run counts as finished.
        if (LevelManager.Instance is { IsRunFinished: true, IsDungeon: false }) Run(DismissOnLevelStop());
        else GetRandomCardAndShow(useTopTier: false);
    }

    protected override void ClosedElement()
    {
        LevelManager.OnLevelStopAction -= OnLevelStopped;
        ControlButtonController.Instance?.EndUpgradeCounterDeferAnimated();
        if (_dismissingOnLevelStop || LevelManager.Instance is { IsRunFinished: true }) ExperianceController.Instance?.CancelLevelUp();
        else ExperianceController.Instance?.Continue();
        Events.Tell(Game.Shared<Shared>().Closed);
    }

    /// <summary>Draws up to three cards, and returns the position of the bonus card or -1.</summary>
    protected virtual IReadOnlyList<OfferCard> Draw(bool useTopTier, out int bonusCardIndex)
    {
        bonusCardIndex = -1;
        return Offers?.GetRandomOfferCards(useTopTier, out bonusCardIndex) ?? [];
    }

    void GetRandomCardAndShow(bool useTopTier)
    {
        var cards = Draw(useTopTier, out _bonusCardIndex);
        InfinitePlaytestLog.Event("offer")?.Add("refresh", useTopTier)
            .Add("cards", string.Join('|', cards.Select(LogText)))
            .Add("bonus_index", _bonusCardIndex).AddScore().Write();
        UpdateButton();
        for (var i = 0; i < m_upgradeOfferCards.Length; i++)
        {
            if (i < cards.Count) m_upgradeOfferCards[i].SetView(cards.Count, cards[i]);
            else m_upgradeOfferCards[i].OffView();
        }
        _actions.Bring(mustWait: () => Array.Exists(m_upgradeOfferCards, static card => card is { HasOffer: true, CanBePressed: false }));
        if (cards.Count > 0) return;
        Log.Error("There are no offers to show. Closing window.", this);
        CloseWindow();
    }

    static string LogText(OfferCard card) =>
        FormattableString.Invariant($"{card.cardConfig.cardName}:{card.cardLevel}:{card.rarity}{(card.isNew ? ":new" : "")}");

    IEnumerator Close()
    {
        yield return Wait.RealSeconds(CloseAfter);
        HideWindow();
        if (_bonusCardIndex >= 0 && LevelManager.Instance is not { IsDungeon: true }) InterstitialManager.Instance?.ShowInterstitialBonus();
    }

    void OnLevelStopped()
    {
        if (isVisible && !_closing) Run(DismissOnLevelStop());
    }

    /// <summary>Closes the window because the run ended before a card was taken.</summary>
    IEnumerator DismissOnLevelStop()
    {
        _dismissingOnLevelStop = _closing = true;
        LockButtons();
        yield return null;
        HideWindow();
    }
}
