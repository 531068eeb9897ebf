namespace Spindrift.Shop;

/// <summary>Opens the shop for coins or gems from anywhere. In the first days after the install, gems have a special shop.</summary>
public sealed class CurrencyPopupController : Singleton<CurrencyPopupController>
{
    public static class Events
    {
        public static class TryOpenShop
        {
            public const string name = "CurrencyPopupController.tryOpenShop";
        }

        public static class ShopNotOpened
        {
            public const string name = "CurrencyPopupController.shopNotOpened";

            public static class Args
            {
                public const string reason = "reason";
            }
        }
    }

    const int BonusDayCount = 3;

    string _noViralCoinsPopup = $"BuyCoins/{CurrencyShopPopup.Coins}", _goldsPopup = $"BuyGolds/{CurrencyShopPopup.Golds}",
        _goldsBonusPopup = $"BuyGolds/{CurrencyShopPopup.GoldsSale}";
    string? _universalShopPopup;

    /// <summary>
    /// When the special gem shop ends, in UTC; <see cref="DateTime.MinValue"/> while the profile is unknown. The profile stores the install
    /// in local time.
    /// </summary>
    public DateTime BonusFinishTime =>
        Resolver.Find<IUserProfileController>() is { IsInitialized: true, UserProfile.AppInstallDate: var day }
            ? day.AddDays(BonusDayCount) - DateTimeProvider.Zone.GetUtcOffset(day)
            : DateTime.MinValue;

    public TimeSpan BonusTimeLeft => BonusFinishTime - DateTimeProvider.UtcNow;

    public string GetActiveCoinsPopupName() => _universalShopPopup ?? _noViralCoinsPopup;

    public string GetActiveGoldsPopupName() => _universalShopPopup ?? (BonusTimeLeft > TimeSpan.Zero ? _goldsBonusPopup : _goldsPopup);

    /// <summary>Sets a single popup for both currencies. An empty name returns to separate ones.</summary>
    public void Init(string? universalShopPopup) => _universalShopPopup = Given(universalShopPopup);

    /// <summary>Sets the popups' names. An empty name changes nothing.</summary>
    public void Init(string? goldsPopup, string? goldsBonusPopup, string? coinsPopup, string? universalShopPopup)
    {
        _goldsPopup = Given(goldsPopup) ?? _goldsPopup;
        _goldsBonusPopup = Given(goldsBonusPopup) ?? _goldsBonusPopup;
        _noViralCoinsPopup = Given(coinsPopup) ?? _noViralCoinsPopup;
        _universalShopPopup = Given(universalShopPopup) ?? _universalShopPopup;
    }

    public void OpenCoinsPopup(
        Action<Popup>? openPopupAction = null, Action<Popup?>? hidePopupAction = null, Action<string>? popupAbortAction = null,
        string? analyticsContext = null) =>
        PopupManager.Instance!.OpenPopup(
            GetActiveCoinsPopupName(), Opened(ShopContext.coins, analyticsContext, openPopupAction), hidePopupAction, popupAbortAction);

    /// <summary>Opens the gem shop, or tells the player that the store is unavailable.</summary>
    public void OpenGoldsPopup(
        Action<Popup>? openPopupAction = null, Action<Popup?>? hidePopupAction = null, Action<string>? popupAbortAction = null,
        string? analyticsContext = null)
    {
        var events = Resolver.Need<IGameEventObserverble>();
        events.Notify(Events.TryOpenShop.name, new GameEventsArgs(this));
        var availability = PopupManager.Instance!.TryOpenShopPopup(
            GetActiveGoldsPopupName(), Opened(ShopContext.golds, analyticsContext, openPopupAction), hidePopupAction, popupAbortAction,
            analyticsContext, showInfoPopupOnFailure: true);
        if (availability) return;
        var args = new GameEventsArgs(this);
        args.SetArg(Events.ShopNotOpened.Args.reason, availability.reason);
        events.Notify(Events.ShopNotOpened.name, args);
    }

    static string? Given(string? name) => string.IsNullOrEmpty(name) ? null : name;

    static Action<Popup> Opened(ShopContext section, string? analyticsContext, Action<Popup>? then) => popup =>
    {
        (popup as ITrackableShopPopup)?.InitShopTracking(analyticsContext);
        (popup as IUniversalShopPopup)?.SetStartingShopContext(section);
        then?.Invoke(popup);
    };
}
