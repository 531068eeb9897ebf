/*
 * Offers the daily pickup as a tile with a plain claim, a claim doubled by an ad, and a clock
 * while nothing is available. The constructor wires the buttons and the follower that reruns
 * Refresh, and Build creates the objects that Refresh switches. Both ways to claim meet in Claim,
 * where the manager decides whether anything is paid.
 */
using Spindrift.AdOffers;
using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>The free pickup: coins once a day, doubled for an ad. Used on the rewards tab and in the store.</summary>
public sealed class DailyPickupView : Component
{
    public const string AdPlacement = "daily_pickup";

    internal const float Height = 470;

    static readonly Paint s_paint = new(Color.Hex("#17876A"), Color.Hex("#0C3A3A"));

    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly PushButton _claim = new() { Tones = Tones.Second, IsDisplay = true, TextSize = 64 },
        _double = new() { IsDisplay = true, TextSize = 64, IconSize = 76 };
    readonly Label _amount = Fonts.Number(96, Palette.White).Lifted().Says(align: TextAlign.Left);
    readonly SceneObject _gift = new Icon(Icons.Gift).At(44, 40, 232, 232);
    readonly RewardedButton _ad;
    readonly Follower _view;
    /// <summary>
    /// Null until Build, which must therefore run before the first Refresh.
    /// </summary>
    SceneObject _tile = null!, _buttons = null!, _claimed = null!;

    public DailyPickupView()
    {
        // The follower has to exist before the ad button, whose WatchingChanged takes its Refresh
        // method.
        _view = this.Follow(Refresh).Value(() => _manager.IsDailyPickupAvailable)
            .Event(_manager, nameof(_manager.OnDailyPickupStateChanged)).Event(_manager, nameof(_manager.OnConfigChanged));
        _claim.Clicked = ClaimFree;
        _ad = new RewardedButton(_double, AdPlacement, () => Claim(doubled: true)) { WatchingChanged = _view.Refresh };
    }

    public void ClaimFree() => Claim(doubled: false);

    /// <summary>
    /// Starts the ad and claims nothing itself; the claim follows from the callback given to the ad
    /// button.
    /// </summary>
    public void ClaimDoubled() => _ad.Watch();

    internal SceneObject Build(Box box) => this.In(box, _tile = new TileFace { Paint = s_paint, IsSideways = true }.In(Box.Fill(),
        OfferArt.Rays(0.16f, 0.66f),
        _gift,
        Fonts.Display(84, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(44).At(320, 48, 644, 100).Key("dq_pickup_title"),
        _amount.At(320, 158, 644, 112),
        _buttons = new("Buttons", Box.At(0, 308, 1000, 140))
        {
            _claim.At(36, 0, 440, 124).Named("ClaimPickup").Key("claim"), _double.At(504, 0, 460, 124).Named("Double").Key("dq_double"),
        },
        _claimed = DailyQuestExtensions.TimerPill(Box.At(320, 328, 360, 88), 88,
            new TickingClock(Fonts.Number(56), () => _manager.SecondsUntilPickup).Build(Box.Fit())).Named("Claimed")));

    /// <summary>
    /// Also false if there is no configuration, as the pattern does not match null.
    /// </summary>
    static bool IsOffered(DailyQuestsManager manager) => manager.Config is { DailyQuestsEnabled: true, DailyPickupEnabled: true };

    void Refresh()
    {
        // Sets the tile's visibility and tests it in one step. A hidden tile keeps its old
        // contents until it is offered again.
        if (!(_tile.ActiveSelf = IsOffered(_manager))) return;
        // Buttons and clock exclude each other. The plain claim is locked during an ad, so that it
        // cannot use up the pickup that the ad is meant to double.
        var isAvailable = _manager.IsDailyPickupAvailable;
        (_buttons.ActiveSelf, _claimed.ActiveSelf, _claim.Interactable) = (isAvailable, !isAvailable, !_ad.IsWatching);
        _ad.Offer(isAvailable);
        // Adds up all amounts of the product: 500 and 20 show as 520, a missing product as 0.
        _amount.Text = $"<sprite=6>{_manager.GetProductByName(_manager.Config.DailyPickupProduct)?.Amounts().Values.Sum() ?? 0}";
    }

    /// <summary>Claims the pickup. An ad watched to its end pays even if the view is gone by then.</summary>
    void Claim(bool doubled)
    {
        // A refused claim ends here, without event or animation. IsOn is read when the result
        // arrives, so a view that is gone by then passes no starting point.
        if (!_manager.ClaimDailyPickup(doubled, result => result.FlyFrom(IsOn ? _gift : null))) return;
        // Sent before the check of IsOn, so listeners hear of a claim even when the view is off.
        Resolver.Find<IEventBus>()?.Send(GameplayEvents.ShopFreePickupClaimed);
        if (!IsOn) return;
        _gift.PopIn();
        _claimed.PopIn();
    }

    /// <summary>
    /// Makes the pickup available to the store under the same condition as the tile, with a new
    /// view for each Build.
    /// </summary>
    internal sealed class StoreSection(DailyQuestsManager manager) : IStoreDailySection
    {
        public bool IsOpen => IsOffered(manager);

        public SceneObject Build() => new DailyPickupView().Build(Box.Across(Height));
    }
}
