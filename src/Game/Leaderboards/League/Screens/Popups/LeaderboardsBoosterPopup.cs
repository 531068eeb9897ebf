using Spindrift.Ads;
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>Sells a while of more points for each run, for gems or for an ad.</summary>
public sealed class LeaderboardsBoosterPopup : UIDisplayWindow
{
    public const string AdPlacement = "leaderboard_buster";

    internal const string Picture = "bolt";

    static readonly Tones s_insufficient = Tones.Neutral with { Text = Color.Hex("#FF5A5A") };

    readonly LeaderboardManager _league = Resolver.Need<LeaderboardManager>();
    readonly IAd? _ad = VipAd.Wrap(Resolver.Find<IAdProvider>()?.GetAd(AdPlacement), AdPlacement);
    readonly PushButton _adButton = new() { TextSize = 52 }, _gemButton = new() { TextSize = 64 };
    readonly PurchaseButton _sale = new() { ProductName = ShopProducts.LeagueBooster, FliesGoods = false, TooDear = s_insufficient };
    readonly SimpleMessageBlob _notEnoughGemsBlob = new();
    Follower _view = null!;
    bool _isWatching;

    /// <summary>It has closed.</summary>
    public event Action? OnHide;

    internal static string Factor =>
        FormattableString.Invariant($"×{Resolver.Need<LeaderboardManager>().Config!.ScoreBoosterMultiplier:0.#}");

    protected override SceneObject Layout()
    {
        (_adButton.Clicked, _sale.Bought) = (Watch, _ => GiveBooster());
        _sale.CannotAfford = _ => _notEnoughGemsBlob.Show(_gemButton.Object, Loc.Get("not_enough_gems"));
        var adButton = _adButton.In(Box.Of(392, 144)).Named("Ad").Key("lb_booster_free");
        adButton.ActiveSelf = _ad != null;
        var window = OfferArt.Window("lb_booster_title", HideWindow,
            new TileFace { Paint = new(Palette.VioletLo, Palette.VioletLip), IsSideways = true }.In(Box.Across(380),
                OfferArt.Rays(0.5f, 0.6f),
                new Row { Spacing = 24 }.In(Box.Fill(top: 20, bottom: 110),
                    new Icon(Picture).In(Box.Of(190, 190)), Type.Display(220, Palette.White).Lifted().Says(Factor).In(Box.Fit())),
                Type.Body(44, Palette.White).Lifted().Says().Shrinks(28).In(Box.Fill(30, 280, 30, 30)).Key("lb_booster_text")),
            new WellFace().In(Box.Across(112), new Row { Spacing = 18 }.In(Box.Fill(),
                new Icon(Icons.Clock).In(Box.Of(68, 68)),
                Type.Number(56).Says().In(Box.Fit()).Key("minutes_n", _league.BoosterDurationMinutes))),
            new Row { Spacing = 24 }.In(Box.Across(156), adButton, _gemButton.In(Box.Of(392, 144)).Named("Gems").With(_sale)));
        window.Add(_notEnoughGemsBlob.In(Box.Of(0, 0)));
        return window;
    }

    protected override void Wake()
    {
        _view = this.Follow(Refresh);
        if (_ad is { } ad) _view.Event(show => ad.AvailabilityChangedEvent += show, show => ad.AvailabilityChangedEvent -= show);
    }

    protected override void ClosedElement() => Events.Tell(OnHide);

    void Refresh()
    {
        var isReady = !_isWatching && _ad is { IsAvailable: true } && _ad.GetReady();
        _adButton.ShowAd(isReady);
        (_adButton.Interactable, _adButton.IsBusy, _sale.IsOffered) = (isReady, _isWatching, !_isWatching);
    }

    void Watch()
    {
        // Not on the window: an ad that was watched to its end pays, whatever has become of that.
        if (!_isWatching && _ad is { IsAvailable: true } && _ad.GetReady()) CoroutineRunner.ImmortalInstance?.Run(Watching(_ad));
    }

    IEnumerator Watching(IAd ad)
    {
        _isWatching = true;
        _view.Refresh();
        var watch = ad.Watch(addVisitModel: true, Object);
        yield return watch;
        _isWatching = false;
        if (watch.Result is { IsFinished: true }) GiveBooster();
        _view.Refresh();
    }

    void GiveBooster()
    {
        _league.ActivateBooster("manual");
        if (!IsDestroyed) HideWindow();
    }
}
