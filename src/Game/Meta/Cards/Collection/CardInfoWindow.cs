/*
 * Open stores the selection in the CardsManager and asks for the window; OpenedElement then copies
 * the index and refreshes the view. From there a follower repeats UpdateWindowView when the card's
 * standing or the language changes. Levelling up changes the CardsManager directly, while changes
 * to the deck go through the page BarWindowPowerups, so that its slots are updated too, and then
 * close the window.
 */
namespace Spindrift.Meta;

/// <summary>
/// Shows the details of the card <see cref="CardsManager.SelectedCardId"/>. The player can level it up here and, if a deck is used, add it
/// to the deck or remove it.
/// </summary>
public sealed class CardInfoWindow : UIDisplayWindow
{
    const float Width = 920, Margin = 46, Inner = Width - 2 * Margin, ButtonHeight = 134;

    sealed class Shared
    {
        public CardInfoWindow? Instance;
    }

    public FeelParameters m_feel = new() { m_useVibro = true, m_vibrationPresetType = VibrationPresetType.LightImpact },
        m_upgradeFeel = FeelParameters.Of(SoundNumber.LevelUp, VibrationPresetType.MediumImpact);

    readonly CardInfoHead _head = new();
    readonly CardInfoFigure[] _figures = [new(), new(), new()];
    readonly CardInfoUnlocks[] m_levelUnlocks = [new(), new(), new()];
    readonly Label _description = Fonts.BodyLight(34, Palette.Lamp).Tells(align: TextAlign.Centre);
    readonly PushButton m_buttonRemove = new() { Tones = Tones.Neutral, TextSize = 48 },
        m_buttonUse = new() { Tones = Tones.Second, TextSize = 48 };

    readonly PulseAnimationExtended m_pulseTutorial = new();
    readonly SceneObject _tutorial = Fonts.Action(40, Palette.SaffronHi).Lifted().Says().Shrinks()
        .In(Box.On(0.5f, 0, Width, 60, y: -110)).Key("cards_use_hint");

    readonly Follower _view;
    /// <summary>
    /// A copy of the selection, taken when the window opens. Everything here works on this card,
    /// even if SelectedCardId changes meanwhile.
    /// </summary>
    int _selectedCardId;

    public CardInfoWindow()
    {
        (UpgradeButton.Clicked, m_buttonRemove.Clicked, m_buttonUse.Clicked) = (UpgradeCard, RemoveCardFromActive, UseCardLikeActive);
        // The card is read anew at each comparison, so copies or levels that change elsewhere also
        // reach an open window.
        _view = this.Follow(UpdateWindowView).Language().Value(() => Card);
    }

    /// <summary>The window of the current scene; null until it has been opened.</summary>
    public static CardInfoWindow? Instance => Game.Shared<Shared>().Instance.Live();

    public PushButton UpgradeButton { get; } = new() { IsDisplay = true, TextSize = 66, Breathes = true };

    public PushButton CloseButton { get; private set; } = null!;

    static CardsManager Cards => CardsManager.Instance!;

    CardStanding Card => Cards.Standing(_selectedCardId);

    /// <summary>
    /// The selection must be stored before the window is requested, because OpenedElement reads it.
    /// </summary>
    public static void Open(int cardIndex, bool isFromSlot)
    {
        (Cards.SelectedCardId, Cards.SelectedCardIsActive) = (cardIndex, isFromSlot);
        Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(BehaviourWindows.CardInfo);
    }

    /// <summary>Levels up the card. Does nothing when there are not enough copies.</summary>
    public void UpgradeCard()
    {
        // CardsManager.UpgradeCard subtracts copies without a check, so this condition keeps the
        // count from going negative.
        if (!isVisible || !Card.CanUpgrade) return;
        Cards.UpgradeCard(_selectedCardId);
        // Must come before the animations: it shows the new level and remaining copies, and would
        // cancel the bar's fall if it came later. With 4 copies at stored level 0, 3 are spent,
        // leaving 1 of the 5 for the next level.
        _view.Refresh();
        m_upgradeFeel.Play();
        _head.Celebrate(Card.Share);
        foreach (var figure in _figures) figure.Celebrate();
        // Stored levels start at 0 and lockLevel counts from 1, so a parameter with lockLevel 3
        // pops in when the stored level becomes 2. Hidden rows have a lockLevel below 2 and cannot
        // match after a level-up.
        for (var i = 0; i < m_levelUnlocks.Length; i++)
            if (Card.Config.Param(isBase: false, i).lockLevel == Card.Level + 1) m_levelUnlocks[i].Object.PopIn();
    }

    public void UseCardLikeActive()
    {
        // With a full deck nothing changes yet: the page remembers the card, and the player picks
        // the slot to replace there once this window has closed.
        if (Cards.HasEmptySlot) BarWindowPowerups.Instance?.CardSet(_selectedCardId);
        else BarWindowPowerups.Instance?.ActivateReplaceField(true, _selectedCardId);
        CloseWindow();
    }

    public void RemoveCardFromActive()
    {
        BarWindowPowerups.Instance?.CardClear(_selectedCardId);
        CloseWindow();
    }

    public void CloseWindow()
    {
        m_feel.Play();
        HideWindow();
    }

    /// <summary>Highlights the button that adds the card to the deck.</summary>
    public void ActivateTutorial(bool active)
    {
        _tutorial.ActiveSelf = m_pulseTutorial.pulse = active;
        // Turning the hint off also drops the request for it, so the next card opens without it.
        // The CardsManager may already be gone when the window closes.
        if (!active && CardsManager.Instance is { } cards) cards.SelectedCardTutorial = false;
    }

    protected override void Wake() => Game.Shared<Shared>().Instance = this;

    protected override SceneObject Layout()
    {
        // The panel grows with its rows. The top padding of 418 is the head's 386 plus a gap of
        // 32, since the head takes no part in the column.
        var panel = new PanelFace().In(new Box { SizeDelta = new(Width, 0), Place = new(0, -50), FitsHeight = true }, [
            _head.Layout(Width),
            _description.In(Box.Across()),
            new WellFace().In(Box.Across(), [.. _figures.Select(static figure => figure.Object)])
                .With(new Column { Padding = new Insets(0, 16, 0, 16) }),
            .. m_levelUnlocks.Select(static unlock => unlock.Object),
            new SceneObject("Buttons", Box.Across(ButtonHeight + 28))
            {
                UpgradeButton.At(0, 0, Inner, ButtonHeight),
                m_buttonRemove.At(514, 28, 314, ButtonHeight).Key("cards_remove"),
                m_buttonUse.At(514, 28, 314, ButtonHeight).Key("cards_use").With(m_pulseTutorial),
                _tutorial,
            },
        ]).With(new Column { Spacing = 24, Padding = new Insets(Margin, CardInfoHead.Height + 32, Margin, 50) }).Closable(CloseWindow);
        // The button is found by name in the finished panel, so this has to follow Closable.
        CloseButton = panel.Find("Close")!.Get<PushButton>()!;
        return new SceneObject("CardInfo", Box.Fill()) { Panels.Beside(CloseWindow), panel };
    }

    protected override void OpenedElement()
    {
        // The order matters: the refresh reads this index, and the hint below depends on whether
        // that refresh left the use button visible.
        _selectedCardId = Cards.SelectedCardId;
        _head.Calm();
        _view.Refresh();
        ActivateTutorial(Cards.SelectedCardTutorial && m_buttonUse.Object.ActiveSelf);
    }

    protected override void ClosedElement() => ActivateTutorial(false);

    void UpdateWindowView()
    {
        var card = Card;
        var config = card.Config;
        _head.Show(card);
        _description.Text = config.DisplayDescription;
        for (var i = 0; i < _figures.Length; i++) _figures[i].Show(card, i);
        for (var i = 0; i < m_levelUnlocks.Length; i++)
        {
            var special = config.Param(isBase: false, i);
            // A lockLevel below 2 has no level to wait for, so the parameter gets no row.
            if (special.lockLevel < 2) m_levelUnlocks[i].HideField();
            else
            {
                // Stored level 1 is shown as level 2 and opens a lockLevel of 2. The value is
                // always the one for level 0, whatever the card's level.
                m_levelUnlocks[i].ShowField(card.Level + 1 >= special.lockLevel, special.lockLevel,
                    config.ParamDescription(isBase: false, i), config.ParamName(isBase: false, i), CardFigures.Text(special, level: 0));
            }
        }
        // A card must not be added to the deck twice, wherever its window was opened.
        var isInDeck = Cards.HasCardInActive(_selectedCardId);
        // This button and the next share one place, so at most one is visible, and neither without
        // a deck.
        m_buttonRemove.Object.ActiveSelf = Cards.UseDeck && isInDeck;
        m_buttonUse.Object.ActiveSelf = Cards.UseDeck && !isInDeck;
        UpgradeButton.Text = (card.CanUpgrade ? $"<sprite name=\"{Icons.Up}\"> " : "") + Loc.Get("cards_upgrade");
        UpgradeButton.Interactable = card.CanUpgrade;
        // With a deck, a width of 482 leaves 32 units before the button at 514. Without one, the
        // button is 580 wide and centred in the inner width of 828.
        UpgradeButton.Object.In(Cards.UseDeck ? 0 : 124, 28, Cards.UseDeck ? 482 : Inner - 248, ButtonHeight);
    }
}
