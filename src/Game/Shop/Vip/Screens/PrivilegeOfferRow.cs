/*
 * Draws one VIP offer and lets the player buy or claim it. The constructor picks the look and
 * product, Build creates the objects, and Refresh fills them from PrivilegesManager whenever the
 * language or the privileges change, so Build has to come first. Refresh chooses one of three
 * actions that share a place: the buy button, the claim button or the claimed mark. A claim goes
 * to the manager, whose Changed event leads back to Refresh, while the callback plays the sound
 * and the flying goods.
 */
namespace Spindrift.Shop;

/// <summary>The row of one offer: what it gives now and daily, and its price, its claim button, or a mark that it was claimed.</summary>
public sealed class PrivilegeOfferRow : Component
{
    /// <summary>
    /// PrivilegesPopup also divides by this width to find the common text size, so the label's box
    /// and that calculation must use the same value.
    /// </summary>
    internal const float BenefitsWidth = 780;

    /// <summary>
    /// The strip of instant goods ends at 148 + 58 = 206, so the daily strip starts 10 below it at
    /// 216. Without the instant strip it moves up to 198.
    /// </summary>
    const float TextLeft = 194, ChipHeight = 58, NowTop = 148, DailyTop = 216, DailyTopAlone = 198;

    readonly PrivilegesManager _privileges = Resolver.Need<PrivilegesManager>();
    /// <summary>
    /// An empty Product means that the offer is not for sale, and then no PurchaseButton is made.
    /// </summary>
    readonly (string Key, string Icon, Paint Paint, string Product) _look;
    readonly PurchaseButton? _sale;
    readonly PushButton _claim = new() { IsDisplay = true, TextSize = 58 };
    readonly Label _status = Fonts.Action(32, Palette.SaffronHi).Says();
    /// <summary>
    /// Build hands these same lists to the chip rows, so Fill changes their contents and never
    /// replaces the lists.
    /// </summary>
    readonly List<(string Code, int Amount)> _instantTiles = [], _dailyTiles = [];
    SceneObject _picture = null!, _claimed = null!, _instantRow = null!, _dailyRow = null!;
    SceneObject? _action;

    internal PrivilegeOfferRow(PrivilegeOffer offer)
    {
        Offer = offer;
        _look = offer switch
        {
            PrivilegeOffer.DailyGift => ("vip_gift", Icons.Gift, new(Color.Hex("#17876A"), Color.Hex("#0C3A3A")), ""),
            PrivilegeOffer.Monthly =>
                ("vip_monthly", Icons.Vip, new(Color.Hex("#7650D8"), Color.Hex("#2A2058")), PrivilegeProducts.Monthly),
            PrivilegeOffer.AdFree => ("vip_adfree", Icons.NoAds, OfferArt.Azure, PrivilegeProducts.AdFree),
            _ => ("vip_gems", Icons.Gem, OfferArt.Gold, PrivilegeProducts.LifetimeGems),
        };
        if (_look.Product != "") _sale = new() { ProductName = _look.Product, Placement = PurchasePlacements.Privileges };
        _claim.Clicked = Claim;
        this.Follow(Refresh).Language().Event(show => _privileges.Changed += show, show => _privileges.Changed -= show);
    }

    public PrivilegeOffer Offer { get; }

    /// <summary>Text of the offer's benefits. The window sets it, since all rows use the same text size.</summary>
    internal Label Benefits { get; } = Fonts.Body(32, Palette.White).Says(align: TextAlign.Left);

    internal string BenefitsKey => _look.Key + "_benefits";

    /// <summary>
    /// The guarded monthly case must stay before the plain one. An active card shows its days left,
    /// where 2.1 days count as 3; otherwise the 30 days of a purchase are shown.
    /// </summary>
    string Status => Offer switch
    {
        PrivilegeOffer.DailyGift => Loc.Get("vip_free"),
        PrivilegeOffer.Monthly when _privileges.MonthlyActive => Loc.Format("vip_days_left", _privileges.MonthlyDaysLeft),
        PrivilegeOffer.Monthly => Loc.Format("vip_days", PrivilegeProducts.MonthlyDays),
        _ => Loc.Get("vip_forever"),
    };

    public void Buy() => _sale?.Buy();

    public void Claim()
    {
        // The manager adds the extras itself and leaves them out of the result, so they are
        // fetched here to fly together with the product's goods.
        var extras = _privileges.DailyExtras(Offer);
        _privileges.Claim(Offer, result =>
        {
            if (!result.success) return;
            var goods = extras.Concat(result.affectedResources?.AsEnumerable() ?? []);
            Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
            Goods.Fly(_claim.Object, [.. goods.Select(static good => (good.Key, (long)good.Value))]);
            _picture.PopIn();
        });
    }

    /// <summary>
    /// Can be called on a row with nothing to claim: the manager then returns false without calling
    /// back, so no sound or animation starts.
    /// </summary>
    public void ClaimIfAvailable() => Claim();

    public void Refresh()
    {
        var isOwned = _privileges.IsOwned(Offer);
        // The daily gift is the one offer without a sale button, and it always counts as owned, so
        // _sale is not null where it is read.
        ShowAction(!isOwned ? _sale!.Object : _privileges.CanClaim(Offer) ? _claim.Object : _claimed);
        _status.Text = Status;
        Fill(_instantTiles, RewardsOf(_look.Product));
        // False sorts before true, so extra keys come ahead of tickets. With both monthly modes
        // closed the extras are 2 * 10 + 1 * 15 = 35 keys, which Fill adds to the product's own
        // keys in one tile.
        Fill(_dailyTiles, RewardsOf(PrivilegeProducts.RewardOf(Offer))
            .Concat(_privileges.DailyExtras(Offer).OrderBy(static extra => extra.Key != PrivilegeProducts.Keys)));
        // Set before the next line, which reads it to place the daily strip.
        _instantRow.ActiveSelf = !isOwned && _instantTiles.Count > 0;
        _dailyRow.In(TextLeft, _instantRow.ActiveSelf ? DailyTop : DailyTopAlone, 530, ChipHeight);
    }

    internal SceneObject Build(Box box)
    {
        var row = new TileFace { Paint = _look.Paint, IsSideways = true }.In(box,
            OfferArt.Rays(0.094f, 0.65f),
            _picture = new Icon(_look.Icon).At(22, 34, 144, 144),
            Fonts.Display(62, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(34).At(TextLeft - 4, 18, 500, 80).Key(_look.Key),
            new Row { Pack = Pack.End }.At(672, 28, 300, 54, Pill(54, left: 22, _status.In(Box.Fit()))),
            Benefits.At(TextLeft, 96, BenefitsWidth, 46),
            _instantRow = Chips("vip_now", _instantTiles),
            _dailyRow = Chips("vip_daily", _dailyTiles),
            _claim.In(ActionBox(), new Badge().OnCorner()).Named("Claim").Key("claim"),
            _claimed = Recess(32).In(ActionBox(),
                new Icon(Icons.Check) { Color = Palette.MintHi }.At(20, 34, 48, 48),
                Fonts.Action(34, Palette.MintHi).Says().Shrinks().In(Box.Fill(left: 74, right: 16)).Key("vip_claimed")).Named("Claimed"));
        // Attaching _sale to this button makes it the object that ShowAction switches on and off.
        if (_sale != null) row.Add(new PushButton { TextSize = 58 }.In(ActionBox()).Named("Buy").With(_sale));
        // The invisible image keeps taps on the row from reaching the background, which closes the window.
        return row.Named(Offer.ToString()).With(new Image { Color = Color.Clear }).With(this);

        static Box ActionBox() => Box.At(736, 150, 236, 116);
    }

    /// <summary>
    /// An unknown product gives no goods. Goods other than coins, gems and keys get no tile from
    /// here; tickets reach the daily tiles through DailyExtras.
    /// </summary>
    static IEnumerable<KeyValuePair<string, int>> RewardsOf(string product) =>
        Products.Named(product)?.Amounts().Where(static good => good.Key is Currency.Coins or Currency.Gems or Currency.Keys) ?? [];

    /// <summary>Adds a tile for each currency.</summary>
    static void Fill(List<(string Code, int Amount)> tiles, IEnumerable<KeyValuePair<string, int>> goods)
    {
        // The sequence is evaluated only after this, so it must not read from the list being
        // filled.
        tiles.Clear();
        tiles.AddRange(goods.GroupBy(static good => good.Key, static good => good.Value)
            .Select(static same => (same.Key, same.Sum())));
    }

    /// <summary>
    /// Both strips are created at the upper position; Refresh then moves the daily one.
    /// </summary>
    static SceneObject Chips(string key, List<(string Code, int Amount)> tiles) => new(key, Box.At(TextLeft, NowTop, 530, ChipHeight))
    {
        Fonts.Label(32, Palette.White.Fade(0.85f)).Says(align: TextAlign.Left).Shrinks(16).At(0, 0, 96, ChipHeight).Key(key),
        new Row { Spacing = 10, Pack = Pack.Start }.In(Box.Fill(left: 104)).Rows(tiles, static _ => new Chip().Build()),
    };

    static WellFace Recess(float radius) => new() { Radius = radius, Darkness = 0.45f, Line = Color.Clear };

    static SceneObject Pill(float height, float left, params ReadOnlySpan<SceneObject> content) =>
        Recess(height).In(Box.From(0, 0, height), content).With(new Row { Spacing = 10, Padding = new Insets(left, 0, 22, 0) });

    /// <summary>Shows an action. If it replaces another one, it pops in.</summary>
    void ShowAction(SceneObject action)
    {
        // The sale entry is null for the daily gift and is skipped. The first action shown does
        // not pop in, nor does one that stays the same across refreshes.
        foreach (var other in (ReadOnlySpan<SceneObject?>)[_sale?.Object, _claim.Object, _claimed]) other?.ActiveSelf = other == action;
        if (_action != null && _action != action) action.PopIn();
        _action = action;
    }

    sealed class Chip : Component, IRow<(string Code, int Amount)>
    {
        readonly Icon _icon = new();
        readonly Label _amount = Fonts.Number(40, Palette.White).Says();

        public void Show((string Code, int Amount) item) => (_icon.Name, _amount.Text) = (CurrencyIcons.Of(item.Code), $"{item.Amount}");

        internal SceneObject Build() => Pill(ChipHeight, left: 8, _icon.In(Box.Of(48, 48)), _amount.In(Box.Fit())).With(this);
    }
}
