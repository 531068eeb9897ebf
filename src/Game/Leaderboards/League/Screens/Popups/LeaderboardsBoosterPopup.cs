/*
 * Offers the same booster in two ways, for an ad or for gems. Layout wires the gem sale, the
 * constructor wires the ad, and both end in GiveBooster, which starts the booster in the league
 * and closes the popup.
 */
using Spindrift.AdOffers;
using Spindrift.Lobby;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>Sells the score booster for gems or an ad.</summary>
public sealed class LeaderboardsBoosterPopup : UIDisplayWindow
{
    public const string AdPlacement = "leaderboard_buster";

    internal const string Picture = "bolt";

    static readonly Tones s_insufficient = Tones.Neutral with { Text = Color.Hex("#FF5A5A") };

    readonly LeaderboardManager _league = Resolver.Need<LeaderboardManager>();
    readonly PushButton _adButton = new() { TextSize = 52 }, _gemButton = new() { TextSize = 64 };
    readonly PurchaseButton _sale = new() { ProductName = ShopProducts.LeagueBooster, FliesGoods = false, TooDear = s_insufficient };
    readonly SimpleMessageBlob _notEnoughGemsBlob = new();
    readonly RewardedButton _ad;

    /// <summary>
    /// While an ad is being watched the gem sale is withdrawn, so the player cannot pay for the
    /// booster at the same time. The callback reads _ad, which is still null when the lambda is
    /// created but set by the time it runs.
    /// </summary>
    public LeaderboardsBoosterPopup() =>
        _ad = new RewardedButton(_adButton, AdPlacement, GiveBooster) { WatchingChanged = () => _sale.IsOffered = !_ad!.IsWatching };

    /// <summary>Raised when the popup has closed.</summary>
    public event Action? OnHide;

    /// <summary>
    /// Needs the league's config to be loaded. The league screen shows the same text on its booster
    /// button.
    /// </summary>
    internal static string Factor =>
        "×" + Numbers.Text(Resolver.Need<LeaderboardManager>().Config!.ScoreBoosterMultiplier);

    protected override SceneObject Layout()
    {
        _sale.Bought = _ => GiveBooster();
        _sale.CannotAfford = _ => _notEnoughGemsBlob.Show(_gemButton.Object, Loc.Get("not_enough_gems"));
        var window = OfferArt.Window("lb_booster_title", HideWindow,
            OfferArt.Headline(new(Palette.VioletLo, Palette.VioletLip), Picture,
                Fonts.Display(220, Palette.White).Lifted().Says(Factor), "lb_booster_text"),
            new WellFace().In(Box.Across(112), new Row { Spacing = 18 }.In(Box.Fill(),
                new Icon(Icons.Clock).In(Box.Of(68, 68)),
                Fonts.Number(56).Says().In(Box.Fit()).Key("minutes_n", _league.BoosterDurationMinutes))),
            new Row { Spacing = 24 }.In(Box.Across(156),
                _adButton.In(Box.Of(392, 144)).Named("Ad").Key("lb_booster_free"),
                _gemButton.In(Box.Of(392, 144)).Named("Gems").With(_sale)));
        // The message has an empty box, so it takes no room in the window's layout until it is
        // shown over the gem button.
        window.Add(_notEnoughGemsBlob.In(Box.Of(0, 0)));
        return window;
    }

    protected override void OpenedElement() => _ad.Offer(true);

    protected override void ClosedElement() => Events.Tell(OnHide);

    void GiveBooster()
    {
        _league.ActivateBooster("manual");
        // The popup may be gone when the ad or purchase completes. The booster is given all the
        // same, and only the closing is skipped.
        if (!IsDestroyed) HideWindow();
    }
}
