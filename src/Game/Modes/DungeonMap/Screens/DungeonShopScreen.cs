/*
 * Draws the shop of the current run and passes the player's taps to the manager. Layout builds the
 * fixed parts and the slot views; Start then fits the slot row to its width and ties Show to the
 * manager's state changes. Show reads the run state and repaints mana, offers, slots and buttons,
 * so the tap handlers call the manager and leave new figures to Show. ShowAd is separate because
 * the ticket look also receives it as a callback. GoOn closes the shop before it returns to the
 * map.
 */
using System.Numerics;
using Spindrift.AdOffers;
using Spindrift.Lobby;
using Spindrift.Meta;
using static Spindrift.Modes.DungeonButtonView;

namespace Spindrift.Modes;

/// <summary>The shop after a stage: up to three offers for mana, a button for new offers, and more mana for an ad.</summary>
sealed class DungeonShopScreen : DungeonScreen
{
    /// <summary>
    /// DealStep spaces the dealing of the cards: the first waits 0.12, the third 0.36. SlotsWidth
    /// is the widest the slot row may appear, 40 less than the 1020 of the well that holds it.
    /// </summary>
    const float DealStep = 0.12f, SlotSize = 84, SlotsWidth = 980;

    /// <summary>With more slots than this, there is no room for their headings.</summary>
    const int FewSlots = 5;

    /// <summary>
    /// The order here is the order of the slot groups on screen. NONE stands for the boosts, and
    /// PerkIn compares these values with the shop's SlotOf to find the perks of a group.
    /// </summary>
    static readonly (UpgradeOfferCardSlot Slot, string CaptionKey)[] s_kinds =
    [
        (UpgradeOfferCardSlot.BALL, "dngm_slot_ball"), (UpgradeOfferCardSlot.TRAIL, "dngm_slot_trail"),
        (UpgradeOfferCardSlot.NONE, "dngm_slot_boost"),
    ];

    static readonly Color s_status = Color.Hex("#FF8A8A");
    static readonly string s_mana = DungeonIcons.Inline(DungeonIcons.Mana);
    static readonly FeelParameters s_bought = FeelParameters.Of(SoundNumber.CardTaken, VibrationPresetType.LightImpact);

    readonly DungeonMapRunState _run;
    readonly DungeonPerkCardView[] _cards = [new(), new(), new()];
    /// <summary>
    /// Filled by AddSlots during Layout and read by Show. Index counts within one kind, not across
    /// the whole row.
    /// </summary>
    readonly List<(DungeonSlotView View, UpgradeOfferCardSlot Kind, int Index)> _slots = [];
    readonly DungeonCounterView _mana = DungeonCounterView.Mana();
    readonly DungeonButtonView _refresh = new(new PushButton { Icon = Icons.Refresh, TextSize = 52, IconSize = 66, HasPrice = true }),
        _ad = new(new PushButton { TextSize = 64, IconSize = 76 }), _next = new(new PushButton { IsDisplay = true, Radius = 44, Lip = 16 });

    readonly Label _refreshHint = Hint(), _adHint = Hint();
    readonly SceneObject _slotRow;
    readonly TicketLook _ticket;
    /// <summary>
    /// The offer list that was last shown, compared by reference. It starts as null, so the first
    /// Show deals the cards.
    /// </summary>
    List<DungeonMapOffer>? _dealt;

    public DungeonShopScreen(DungeonMapWindow window, DungeonMapManager manager) : base(window, manager)
    {
        // A run must be in progress when this screen is created. This must also come before the
        // next line, because HasFewSlots reads _run.
        _run = manager.CurrentRun!.State;
        _slotRow = new Row { Spacing = HasFewSlots ? 22 : 10 }.In(new Box { FitsWidth = true, SizeDelta = new(0, 140) });
        _ticket = new TicketLook(_ad.Button, DungeonMapManager.ManaAdPlacement, ShowAd);
        _refresh.Button.Clicked = () => manager.Refresh();
        _ad.Button.Clicked = () => manager.WatchManaAd(_ad.Object);
        _next.Button.Clicked = GoOn;
        // The index is a new variable in each pass of the loop, so each button keeps its own card
        // number.
        foreach (var (index, card) in _cards.Index()) card.PriceButton.Button.Clicked = () => Buy(index);
    }

    /// <summary>Whether the player must buy something first, in the first shop of the tutorial run.</summary>
    bool MustBuy => _run is { tutorial: true, shopsOpened: 1, shop.purchases: 0 }
        && Enumerable.Range(0, _cards.Length).Any(index => Manager.Shop.CanBuy(_run, index));

    /// <summary>
    /// Adds the capacities of the three kinds: 2 + 1 + 2 = 5 still counts as few, 6 does not. The
    /// result decides the row's spacing and whether the general heading is added; the captions of
    /// the kinds are added either way.
    /// </summary>
    bool HasFewSlots => s_kinds.Sum(kind => DungeonPerkShop.SlotCapacity(_run, kind.Slot)) <= FewSlots;

    protected override SceneObject[] Layout()
    {
        if (HasFewSlots) _slotRow.Add(Fonts.Label(34, Palette.Foam).Says().In(Box.Fit()).Key("dngm_slots"));
        foreach (var (slot, captionKey) in s_kinds) AddSlots(slot, captionKey);
        // The tutorial hides the ad button, so the refresh button moves to the middle: 291 + 498 /
        // 2 = 540. Otherwise it ends at 528, just left of the ad button at 552.
        var refreshX = _run.tutorial ? 291 : 30;
        return
        [
            new RaysFace { Color = Palette.Abyss5.Fade(0.2f) }.At(540, 820, 0, 0),
            Paper.Sinking().At(540, 260, 0, 0),
            _mana.AtRight(34).Named("Mana"),
            Heading(Loc.Get("dngm_perks"), 140, Palette.Saffron),
            Fonts.Label(42).Lifted().Says(DungeonMapText.Get("dngm_shop_subtitle", DungeonMapText.NodeName(Manager.CurrentRun!.Current)))
                .Shrinks().At(40, 298, 1000, 60),
            .. _cards.Select(static (card, i) => card.At(16 + 360 * i, 470).Named($"PerkCard{i + 1}")),
            new WellFace { Radius = 36 }.At(30, 1276, 1020, 146, _slotRow).Named("Slots"),
            _refresh.At(refreshX, 1474, 498, 138).Named("RefreshButton"), _refreshHint.At(refreshX, 1636, 498, 46),
            _ad.At(552, 1474, 498, 138).Named("AdButton"), _adHint.At(552, 1636, 498, 46),
            _next.At(290, 1718, 500, 140).Named("SkipButton"),
        ];
    }

    protected override void Start()
    {
        this.Follow(Show).Event(Manager, nameof(Manager.OnStateChanged));
        // Shrinks a row that is too wide but does not enlarge a narrow one: a width of 1225 gives
        // 980 / 1225 = 0.8, a width of 700 stays at 1. The slots must already be in the row, so
        // this waits until after Layout.
        _slotRow.Scale = new Vector3(MathF.Min(1, SlotsWidth / _slotRow.Box!.Size.X));
        if (_run is { tutorial: true, shopsOpened: 1 })
            Hint("mana", Palette.Azure, [new(Loc.Get("dngm_tut_bubble_mana")) { lift = _mana.Object }]);
        // The second tutorial shop points at the well around the slots, which is the parent of the
        // row, so the frame is lifted together with its contents.
        if (_run is { tutorial: true, shopsOpened: 2 })
            Hint("carry", Palette.Coral, [new(Loc.Get("dngm_tut_carry_body")) { lift = _slotRow.Parent }], bubbleY: -640);
    }

    static Label Hint() => Fonts.BodyLight(32).Says().Shrinks();

    /// <summary>What a new perk does, or the values that an upgrade raises. A bought one shows what it has brought.</summary>
    static string Effect(CardConfig config, DungeonMapOffer offer, DungeonMapPerk? perk)
    {
        // A new perk, an upgrade whose perk is not in the run, and a perk without a card all fall
        // back to the plain description.
        if (!offer.upgrade || perk is null || CardsPerkCatalog.BuildCard(perk) is not { } card) return config.DisplayDescription;
        var taken = card.Upgrades(offer.upgradeIsBase);
        // Indices outside the card's own upgrades are dropped, so the steps below don't read past
        // the array.
        var indices = Array.FindAll(offer.upgradeIndices, index => index >= 0 && index < taken.Length);
        // After the purchase the perk already contains the upgrade. Taking its value off again
        // lets Change show the same step as before the purchase: with a value of 1, a level of 3
        // goes back to 2 and the card still reads 2 › 3.
        if (offer.bought) CardUpgrade.Raise(taken, indices, -offer.upgradeValue);
        var size = indices.Length > 1 ? 120 : 140;
        return string.Join('\n', CardFigures.Change(card, offer.upgradeIsBase, indices, offer.upgradeValue).Select(change =>
            $"{change.Name}\n<b><size={size}%><color=#FFFFFF>{change.Before}</color>"
            + $"<color=#7FA9B2>\u00A0›\u00A0</color><color=#39FF00>{change.After}</color></size></b>"));
    }

    void AddSlots(UpgradeOfferCardSlot kind, string captionKey)
    {
        var caption = Fonts.Label(32, Palette.Mist).Says();
        caption.Margins = new Insets(30, 0, 0, 0);
        _slotRow.Add(caption.In(Box.Fit()).Key(captionKey));
        // A kind with no capacity gets its caption but no slots.
        for (var i = 0; i < DungeonPerkShop.SlotCapacity(_run, kind); i++)
        {
            var slot = new DungeonSlotView(kind);
            _slotRow.Add(slot.Build(SlotSize));
            _slots.Add((slot, kind, i));
            slot.Show(PerkIn(kind, i));
        }
    }

    /// <summary>
    /// Finds the perk by its place among the run's perks of this kind, in the order the run holds
    /// them. The result is null for a free slot.
    /// </summary>
    DungeonMapPerk? PerkIn(UpgradeOfferCardSlot kind, int index) =>
        _run.perks.Where(perk => Manager.Shop.SlotOf(perk.cardId) == kind).ElementAtOrDefault(index);

    void Show()
    {
        // A state change can arrive when the shop is already closed, as after GoOn. The last
        // picture then stays as it is.
        if (!_run.shop.open) return;
        _mana.SetValue(_run.mana);
        // The cards must be shown before _dealt is updated, because ShowOffer compares the two
        // lists to decide whether to deal.
        for (var i = 0; i < _cards.Length; i++) ShowOffer(i);
        _dealt = _run.shop.offers;
        foreach (var (view, kind, index) in _slots) view.Show(PerkIn(kind, index));
        var (shop, config) = (Manager.Shop, Manager.Config.Shop);
        _refresh.Show(Kind.Secondary, shop.CanRefresh(_run) ? State.Normal : State.Disabled,
            $"{Loc.Get("dngm_refresh")}  {s_mana}<size=115%>{shop.RefreshPrice(_run)}</size>");
        // The hint shows the price step for this row, rounded to a whole number: a step of 10 and
        // a multiplier of 1.5 give 15.
        _refreshHint.Text =
            DungeonMapText.Get("dngm_refresh_hint", (int)MathF.Round(config.RefreshStep * config.RowMultiplier(_run.shop.row)));
        _next.Show(Kind.Main, MustBuy ? State.Disabled : State.Normal, Loc.Get("dngm_next"));
        ShowAd();
    }

    void ShowOffer(int index)
    {
        // There may be fewer offers than cards; a card without an offer is hidden.
        var (card, offer) = (_cards[index], _run.shop.offers.ElementAtOrDefault(index));
        card.Object.ActiveSelf = offer != null;
        if (offer is null) return;
        var (config, perk) = (CardsPerkCatalog.ConfigOf(offer.cardId), _run.FindPerk(offer.cardId));
        var rank = perk?.rank ?? 0;
        // An upgrade that is not yet bought shows the step, such as 2 to 3. Otherwise one rank is
        // shown, at least 1, so a new perk that the run does not hold reads 1 and not 0.
        card.SetPerk(config?.DisplayName ?? offer.cardName, CardsPerkCatalog.IconOf(offer.cardId),
            (DungeonRarityFrameView.Rarity)offer.rarity, offer.upgrade,
            offer is { upgrade: true, bought: false }
                ? DungeonMapText.Get("dngm_rank_up", Large(rank, "#FFFFFF"), Large(rank + 1, "#39FF00"))
                : DungeonMapText.Get("dngm_rank", Large(Math.Max(1, rank), "#FFFFFF")),
            config is null ? "" : Effect(config, offer, perk));
        card.SetBought(offer.bought);
        // The lack is positive when mana is short: a price of 30 with 20 mana lacks 10. At zero or
        // below, something other than mana prevents the purchase.
        var (canBuy, lack) = (Manager.Shop.CanBuy(_run, index), offer.price - _run.mana);
        card.PriceButton.Show(Kind.Success, canBuy ? State.Normal : lack > 0 ? State.Insufficient : State.Disabled, $"{offer.price}");
        // The order of the cases matters: a bought or affordable offer has no message, then
        // missing mana is named, and what remains is reported as a missing slot.
        card.SetStatus(
            offer.bought || canBuy ? "" : lack > 0 ? DungeonMapText.Get("dngm_lack_mana", lack) : Loc.Get("dngm_no_slot"), s_status);
        // Deals when the run has a different list object. A purchase that keeps the list does not
        // replay the animation, and neither would offers replaced inside the same list.
        if (_dealt != _run.shop.offers) card.Deal(DealStep * (index + 1));

        static string Large(int number, string color) => $"<size=130%><color={color}>{number}</color></size>";
    }

    void ShowAd()
    {
        if (!IsOn) return;
        _ad.Object.ActiveSelf = _adHint.Object.ActiveSelf = !_run.tutorial;
        if (_run.tutorial) return;
        // While an ad is being watched, canWatch is false, so isReady is false too and the button
        // can't return to its normal state.
        var (most, canWatch) = (Manager.Config.Shop.AdManaPerRun, Manager.CanWatchManaAd && !Manager.IsWatchingManaAd);
        var isReady = canWatch && Manager.IsManaAdReady;
        // The argument is false in one case: an ad may be watched but is not ready yet.
        _ad.Button.ShowAd(isReady || !canWatch);
        if (Manager.ManaAdOffered)
        {
            _ad.Show(Kind.Ad, Manager.IsWatchingManaAd ? State.Processing : isReady ? State.Normal : State.Disabled,
                $"{DungeonMapText.Get("dngm_ad_mana", _run.shop.adMana)} {s_mana}");
            _adHint.Text = $"{Loc.Get("dngm_ad_views")} <color=#FFF4DE>{_run.adManaViews}/{most}</color>";
        }
        else
        {
            // No ad is offered here. The text tells apart an ad already used in this shop and the
            // limit for the whole run.
            _ad.Show(Kind.Secondary, State.Disabled,
                _run.shop.adUsed ? Loc.Get("dngm_ad_done") : DungeonMapText.Get("dngm_ad_limit", most));
            _adHint.Text = Loc.Get(_run.shop.adUsed ? "dngm_ad_hint_shop" : "dngm_ad_hint_run");
        }
        _ticket.Show(canWatch, Manager.IsWatchingManaAd);
    }

    void Buy(int index)
    {
        // A refused purchase ends here, without sound or flash.
        if (!Manager.Buy(index)) return;
        s_bought.Play();
        _cards[index].Flash();
    }

    void GoOn()
    {
        Manager.CloseShop();
        Window.ShowScreen(DungeonMapWindow.Screen.Map);
    }
}
