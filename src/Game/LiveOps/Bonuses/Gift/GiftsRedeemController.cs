/*
 * Runs the cycle of a recurring lobby gift. Start reads the cooldown and the reward names, Do adds
 * the icon, and ActivateTimer either counts down what is left of the cooldown or reports the gift
 * as ready. OpenGiftPopup picks a reward, and the popup's Collected event leads to RedeemGift,
 * which stores the time and counts again. The stored time carries the cooldown across sessions.
 */
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Offers a gift in the lobby, which returns some hours after it was collected.</summary>
public sealed class GiftsRedeemController : AbstractAsyncAction
{
    public const string Gift = "gift", LastRedeemKey = "giftLastRedeedTime";

    public Func<SceneObject> iconBlueprint = static () => new GiftLobbyIcon().Dressed(Icons.Gift, "gift_caption", static () => 1);
    public string giftPopupName = nameof(GiftRewardPopup);

    readonly AbstractGEUserDataManager _player = Resolver.Need<AbstractGEManager>().getUserDataManager();
    readonly NotScriptletTimer timer = new();
    string[] rewards = [];
    int giftsCooldown;
    bool loaded, _isOpen;

    public event Action? ReadyForGiftEvent, GiftRedeemedEvent;

    float SecondsLeft
    {
        // Reading this can also write: if StoredTime.Claim returns another time than the stored
        // one, the current time is saved.
        get
        {
            if (Resolver.Need<PersistentPrefsManager>().Get(LastRedeemKey) is not { Length: > 0 } text) return 0;
            var stored = TimeUtils.TryParseDateTime(text);
            var last = StoredTime.Claim(stored);
            if (last != stored) StoreRedeemTime();
            // Until is negative for a past time. With a cooldown of 14400 seconds and a gift
            // collected 3600 seconds ago, 10800 are left.
            return (float)(giftsCooldown + DateTimeProvider.Until(last).TotalSeconds);
        }
    }

    /// <summary>Adds the icon, hidden until a gift waits.</summary>
    public override IEnumerator Do()
    {
        if (loaded) yield break;
        loaded = true;
        var icon = iconBlueprint();
        icon.ActiveSelf = false;
        Object.Add(icon);
        // Must come before ActivateTimer, which may raise ReadyForGiftEvent at once. The icon
        // would miss it and stay hidden.
        icon.Get<GiftLobbyIcon>()?.Inject(this);
        ActivateTimer();
    }

    public void OpenGiftPopup()
    {
        if (_isOpen) return;
        _isOpen = true;
        // The last name of the list is never drawn, unless it is the only one.
        var product = Products.Named(rewards.ElementAtOrDefault(rewards.Length > 2 ? Dice.Range(0, rewards.Length - 1) : 0));
        Resolver.Need<IPopupManager>().OpenPopup(giftPopupName, Opened, _ => _isOpen = false);

        // Without a product there is nothing to claim, so the gift counts as redeemed at once and
        // the cooldown starts.
        void Opened(Popup popup)
        {
            (popup as GiftRewardPopup)?.Collected += RedeemGift;
            popup.ObjectiveInit(product);
            if (product is null) RedeemGift();
        }
    }

    public void RedeemGift()
    {
        StoreRedeemTime();
        Saving.Soon();
        timer.BeginCount(giftsCooldown);
        Events.Tell(GiftRedeemedEvent);
    }

    static void StoreRedeemTime() =>
        Resolver.Need<PersistentPrefsManager>().Set(LastRedeemKey, TimeUtils.DateTimeToMySQLString(DateTimeProvider.Now));

    protected override void Start()
    {
        var gifts = Resolver.Need<GameParameters>().Data["gifts"];
        // A missing or negative cooldown switches the gift off: no icon is added and no timer
        // runs.
        if ((giftsCooldown = gifts.GetInt("cooldown", -1)) < 0) return;
        rewards = [.. gifts["rewards"].Items().Select(static name => name.AsString(""))];
        Run(Do());
    }

    protected override void Destroyed()
    {
        _player.NewsApplied -= FollowOtherDevice;
        timer.TimeOutEvent -= OnTimeout;
        timer.EndCount();
    }

    void ActivateTimer()
    {
        timer.TimeOutEvent += OnTimeout;
        _player.NewsApplied += FollowOtherDevice;
        if (SecondsLeft is > 0 and var left) timer.BeginCount(left);
        else OnTimeout(timer);
    }

    /// <summary>Hides a gift that was collected on another device.</summary>
    void FollowOtherDevice()
    {
        // A running timer means that the gift is hidden already, and with no time left it may stay
        // visible.
        if (timer.IsActive || SecondsLeft is not (> 0 and var left)) return;
        timer.BeginCount(left);
        Events.Tell(GiftRedeemedEvent);
    }

    void OnTimeout(ITimer ended) => Events.Tell(ReadyForGiftEvent);
}
