/*
 * Runs the perk shop that opens after each cleared stage other than the boss. OpenShop resets what
 * counts per shop, rolls the offers and draws them; buying, refreshing and watching an ad change
 * mana and the lists, then call ShowShop to rebuild everything. Cards and buttons show the same
 * conditions that BuyOffer checks. Leaving goes to the map, while owned perks and the remaining ad
 * views last for the run.
 */
using static Spindrift.Modes.DungeonButtonView;

namespace Spindrift.Modes;

// The shop after a stage.
public sealed partial class DungeonPrototype
{
    const int OfferCount = 3;

    readonly List<Owned> _owned = [];
    readonly List<Offer> _offers = [];
    /// <summary>
    /// Refreshes are counted per shop, ad views per run.
    /// </summary>
    int _refreshCount, _adViewsLeft;
    bool _adUsedHere, _boughtHere;

    public IReadOnlyList<Owned> OwnedPerks => _owned;

    public IReadOnlyList<Offer> Offers => _offers;

    /// <summary>
    /// The price grows with each refresh in this shop: by default 5, then 8, then 11.
    /// </summary>
    int RefreshCost => config.refreshBase + config.refreshStep * _refreshCount;

    public void OpenShop()
    {
        (_refreshCount, _adUsedHere, _boughtHere) = (0, false, false);
        RollOffers();
        ShowShop();
    }

    public void SkipShop() => ShowMap();

    public void BuyOffer(int index)
    {
        // An index out of range, a bought offer, too little mana or a full slot is ignored without
        // a message. The card's button calls this even when its status says no, so the checks are
        // needed here.
        if (_offers.ElementAtOrDefault(index) is not { bought: false } offer || Mana < offer.price || LacksSlot(offer)) return;
        (offer.bought, _boughtHere, Mana) = (true, true, Mana - offer.price);
        // A perk already owned gains a rank, and its rarity can rise but never fall.
        if (OwnedOf(offer.perk) is { } owned) (owned.rank, owned.rarity) = (owned.rank + 1, Math.Max(owned.rarity, offer.rarity));
        else _owned.Add(new Owned(offer.perk, offer.rarity));
        ShowShop();
    }

    static string NameOf(Slot slot) => slot switch { Slot.Ball => "шара", Slot.Trail => "следа", _ => "усиления" };

    /// <summary>
    /// PerkDef is a record, so perks match by their values: two identical catalogue entries count
    /// as one perk.
    /// </summary>
    Owned? OwnedOf(PerkDef perk) => _owned.Find(owned => owned.perk == perk);

    int OwnedIn(Slot slot) => _owned.Count(owned => owned.perk.slot == slot);

    /// <summary>
    /// Upgrades need no free slot. Asked anew at each drawing and purchase, because buying one
    /// offer can block another: with a single trail slot, taking "Огонь" rules out a new "Мороз"
    /// beside it.
    /// </summary>
    bool LacksSlot(Offer offer) => !offer.upgrade && OwnedIn(offer.perk.slot) >= config.SlotsOf(offer.perk.slot);

    void RollOffers()
    {
        _offers.Clear();
        // Sorting by random keys shuffles the catalogue, so one roll never offers the same entry
        // twice.
        foreach (var perk in perks.OrderBy(static _ => Dice.Range(0f, 1f)).Take(OfferCount))
        {
            var owned = OwnedOf(perk);
            // An owned perk keeps its rarity, and only a new one is rolled. An upgrade from rank 2
            // at the lowest rarity costs 18 × 2 + 12 = 48, a new perk there just 12.
            var rarity = owned?.rarity ?? RollRarity();
            _offers.Add(new Offer(perk, rarity, owned != null, config.upgradePerRank * (owned?.rank ?? 0) + config.priceByRarity[rarity]));
        }
    }

    int RollRarity()
    {
        var draw = Dice.Range(0f, config.rarityWeights.Sum());
        // Takes the weights off the draw in order until it drops below zero: a draw of 70 becomes
        // 10, then −15, giving index 1. If no weight gets it there, as when all are 0, the result
        // is the lowest rarity.
        return Math.Max(0, Array.FindIndex(config.rarityWeights, weight => (draw -= weight) < 0));
    }

    void ShowShop() => Show("Shop", [
        TopRight(Pill("Mana", DungeonIcons.Mana, Mana)), Title("Перки", 140, Palette.Saffron),
        Text("Subtitle", $"Этап «{IdOf(_stage)}» пройден", 298), .. _offers.Select(Card),
        new Row { Spacing = 22 }.At(30, 1300, 1020, 100, [.. Enum.GetValues<Slot>().SelectMany(SlotIcons)]),
        Press("RefreshButton", $"Обновить {DungeonIcons.Inline(DungeonIcons.Mana)}{RefreshCost}", 1474,
            Mana < RefreshCost ? null : RefreshOffers, Kind.Secondary, x: 30, width: 498),
        Hint("RefreshHint", $"Дальше дороже на {config.refreshStep}", x: 30), .. ManaAd(),
        Press("SkipButton", _boughtHere ? "Далее" : "Пропустить", 1728, SkipShop),
    ]);

    static SceneObject Hint(string name, string text, float x) => Fonts.BodyLight(31).Says(text).Shrinks().At(x, 1626, 498, 46).Named(name);

    SceneObject Card(Offer offer, int index)
    {
        var card = new DungeonPerkCardView();
        var built = card.At(16 + 360 * index, 470).Named($"PerkCard{index + 1}");
        // An offer not yet owned is shown as rank 1. After a purchase the new rank is read here,
        // so the arrow to the next rank disappears.
        var (rank, lack) = (OwnedOf(offer.perk)?.rank ?? 1, offer.price - Mana);
        card.SetPerk(offer.perk.title, offer.perk.icon, (DungeonRarityFrameView.Rarity)offer.rarity, offer.upgrade,
            offer is { upgrade: true, bought: false } ? $"Ранг {rank} › {rank + 1}" : $"Ранг {rank}", offer.perk.effect);
        card.SetBought(false);
        // A missing slot is named before missing mana, since more mana would not help. An empty
        // status also means that the price button looks enabled.
        var (status, color) = offer.bought ? ("", default)
            : LacksSlot(offer) ? ($"Нет слота {NameOf(offer.perk.slot)}", DungeonPalette.Caption)
            : (lack > 0 ? $"Не хватает {lack} маны" : "", DungeonPalette.Danger);
        card.SetStatus(status, color);
        card.PriceButton.Show(offer.bought ? Kind.Success : Kind.Secondary, status == "" ? State.Normal : State.Disabled,
            offer.bought ? "Куплено" : $"{offer.price}");
        if (offer.bought) card.PriceButton.Button.Icon = "";
        card.PriceButton.Button.Clicked = () => BuyOffer(index);
        return built;
    }

    IEnumerable<SceneObject> SlotIcons(Slot slot) => Enumerable.Range(0, config.SlotsOf(slot)).Select(i => new Icon(
        slot switch { Slot.Ball => Icons.KindBall, Slot.Trail => Icons.KindTrail, _ => Icons.KindBoost })
    {
        // Occupied slots come first at full strength, and free ones are faded.
        Color = Color.White.Fade(i < OwnedIn(slot) ? 1 : 0.3f),
    }.In(Box.Of(84, 84)).Named($"Slot{slot}{i + 1}"));

    SceneObject[] ManaAd()
    {
        var most = config.adViewsPerRun;
        // An ad gives mana once per shop and only while views remain for the run. One still
        // loading keeps the loading button instead.
        if (!IsAdLoading && (_adUsedHere || _adViewsLeft <= 0))
        {
            return
            [
                Press("AdButton", _adUsedHere ? "Видео получено" : $"Лимит {most} / {most}", 1474, null, Kind.Secondary,
                    x: 552, width: 498),
                Hint("AdHint", _adUsedHere ? "В этом магазине уже получено" : "Исчерпаны просмотры за прохождение", x: 552),
            ];
        }
        return
        [
            Press("AdButton", IsAdLoading ? "Загрузка…" : $"+{config.adMana} маны", 1474, WatchForMana, Kind.Ad, x: 552, width: 498,
                IsAdLoading ? "" : Icons.Ad),
            Hint("AdViews", $"{most - _adViewsLeft}/{most}", x: 552),
        ];
    }

    void RefreshOffers()
    {
        // Paid before the count goes up, since the count sets the price. The button is disabled
        // when mana is short, so there is no check here.
        Mana -= RefreshCost;
        _refreshCount++;
        RollOffers();
        ShowShop();
    }

    void WatchForMana()
    {
        // The button keeps its action while an ad loads, so a second press must not restart the
        // wait.
        if (IsAdLoading) return;
        // The mana is credited even if the player has moved on to the map, and only the shop or
        // the map is redrawn to show it.
        PlayAd(() =>
        {
            (Mana, _adViewsLeft, _adUsedHere) = (Mana + config.adMana, _adViewsLeft - 1, true);
            if (Shown == "Shop") ShowShop();
            else if (Shown == "Map") ShowMap();
        });
        ShowShop();
    }
}
