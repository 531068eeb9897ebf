using Spindrift.AdOffers;
using Spindrift.Ads;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>
/// Offers ways to get the keys that are missing for a chest: two packs, an ad and the quests, the most likely one first. When there are
/// enough keys it closes and calls back. If the player closes it before, there is no call.
/// </summary>
public sealed class KeysShortagePopup : UIDisplayWindow
{
    public const string AdPlacement = "more_keys_popup", PaidPrefsKey = "keys_shortage_paid";
    public const int AdKeys = 10;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "KeysShortagePopup");

    readonly SceneObject _root = new("Shortage", Box.Fill());
    readonly List<PurchaseButton> _sales = [];
    RewardedButton? _ad;
    Action? _onEnough;
    int _cost;

    static long Owned => KeyChestsPopup.Owned;

    static bool IsPayer => Resolver.Need<IPrefs>().GetInt(PaidPrefsKey, 0) == 1
        || Resolver.Need<IUserProfileController>().UserProfile is { ModelLoaded: true, LocalPurchaseModels.Count: > 0 }
        || Resolver.Find<IInterstitialManager>()?.BoughtNoAds() == true;

    static bool HasQuests => TicketAccessPopup.IsAvailable(TicketAccessPopup.Destination.Quests);

    public static void Show(ChestType chest, int cost, Action? onEnough) =>
        S.DI<IWindowsManager>()?.ShowWindow<KeysShortagePopup>(Link, popup => popup.Fill(chest, cost, onEnough));

    protected override SceneObject Layout() => _root;

    /// <summary>Checks the keys in each frame and not in their event, so that a grant is complete before they are spent.</summary>
    protected override void Update()
    {
        if (!isVisible || IsHiding || Owned < _cost) return;
        HideWindow();
        Events.Tell(_onEnough);
    }

    static int KeysIn(string pack) => Products.Named(pack)?.AmountOf(Currency.Keys) ?? 0;

    static SceneObject Divider(string key) => Fonts.Label(32, Palette.Mist).Says().Shrinks(24).In(Box.Across(44)).Key(key);

    static SceneObject Line(string name, bool isFirst, SceneObject picture, SceneObject words, PushButton button) =>
        new TileFace { Radius = 36, Frame = isFirst ? Palette.Saffron : Color.Clear, Glow = Palette.Saffron.Fade(isFirst ? 0.3f : 0) }
            .In(Box.Across(156), picture, words, button.In(Box.On(1, 0.5f, 250, 104, x: -153, y: 4))).Named(name);

    static SceneObject KeysLine(string name, bool isFirst, int heap, int keys, PushButton button) => Line(name, isFirst,
        PackTiles.Heap(Icons.Key, heap, 96, Box.On(0, 0.5f, 0, 0, x: 140)),
        Fonts.Number(72, Palette.White).Lifted().Says($"+{keys}", TextAlign.Left).In(Box.Fill(left: 280, right: 300)), button);

    /// <summary>Builds the offers. The packs report their impressions in the order in which they are shown.</summary>
    void Fill(ChestType chest, int cost, Action? onEnough)
    {
        (_cost, _onEnough) = (cost, onEnough);
        if (_root.Children is [var old]) Game.DestroyNow(old);
        _sales.Clear();
        var (small, popular, missing) = (ShopProducts.KeyPacks[0], ShopProducts.KeyPacks[1], cost - Owned);
        var adFirst = missing <= AdKeys && RewardedManager.Instance?.HasReadyAds(AdPlacement, null) == true;
        var (primary, other) = !IsPayer && KeysIn(small) >= missing ? (small, popular) : (popular, small);
        List<SceneObject> first = adFirst
            ? [AdLine(isFirst: true), PackLine(small, false)]
            : [PackLine(primary, true), PackLine(other, false)];
        List<SceneObject> free = adFirst ? [] : [AdLine(isFirst: false)];
        if (HasQuests) free.Add(QuestsLine());
        if (free.Count > 0) free.Insert(0, Divider("keys_short_free"));
        _root.Add(Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 64), spacing: 28,
        [
            new SceneObject("Title", Box.Across(110))
            {
                Panels.Title().In(Box.Fill(left: 56, right: 56)).Key("keys_short_title", () => Math.Max(0, cost - Owned)),
            },
            ChestLook.Tile(chest, 236, new Icon(), new Counter(Icons.Key).At(276, 128).Key("keys_short_owned", () => (Owned, cost))),
            Divider("keys_short_get"),
            .. first,
            LeftOver(cost - (adFirst ? AdKeys : KeysIn(primary))),
            .. free,
        ]).Closable(HideWindow));
        _ad!.Offer(true);
    }

    /// <param name="needed">The number of keys that the player must already have for the first offer to be enough.</param>
    static SceneObject LeftOver(int needed)
    {
        var line = Fonts.BodyLight(34).Says().Shrinks(24).In(Box.Across(44)).Key("keys_short_left", () => Owned - needed);
        var holder = new Column();
        holder.Follow(() => line.ActiveSelf = Owned >= needed).Currency(Currency.Keys);
        return holder.In(Box.Across(), line);
    }

    SceneObject PackLine(string pack, bool isFirst)
    {
        var (button, isPopular) = (new PushButton { TextSize = 52 }, pack == ShopProducts.KeyPacks[1]);
        var line = KeysLine(pack, isFirst, isPopular ? 4 : 2, KeysIn(pack), button);
        var sale = new PurchaseButton
        {
            ProductName = pack, Placement = PurchasePlacements.Keys, Bought = static _ => Resolver.Need<IPrefs>().SetInt(PaidPrefsKey, 1),
        };
        sale.BuyingChanged = () => _sales.ForEach(each => each.IsOffered = !sale.IsBuying);
        _sales.Add(sale);
        button.Object.Add(sale);
        if (isPopular) line.Add(PackTiles.Tag("store_popular"));
        return line;
    }

    SceneObject AdLine(bool isFirst)
    {
        var button = new PushButton { TextSize = 42, IconSize = 52 };
        var line = KeysLine("Ad", isFirst, 1, AdKeys, button);
        button.Object.Key("free");
        _ad = new RewardedButton(button, AdPlacement, () => Goods.Give(button, (Currency.Keys, AdKeys)));
        return line;
    }

    SceneObject QuestsLine()
    {
        var go = new PushButton { Tones = Tones.Second, Clicked = OpenQuests };
        var line = Line("Quests", isFirst: false, new Icon(Icons.Quests).In(Box.On(0, 0.5f, 104, 104, x: 140)),
            Fonts.Action(40).Says(align: TextAlign.Left).Shrinks(24).In(Box.Fill(left: 230, right: 296)).Key("dq_title"), go);
        go.Object.Key("tickets_access_go");
        return line;
    }

    void OpenQuests()
    {
        if (!_ad!.IsWatching) TicketAccessPopup.Open(TicketAccessPopup.Destination.Quests);
    }
}
