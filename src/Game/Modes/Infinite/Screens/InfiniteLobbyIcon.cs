namespace Spindrift.Modes;

/// <summary>
/// A side button for the mode, with at most one badge. The lobby itself does not use it, since the mode is on the Modes tab.
/// </summary>
public sealed class InfiniteLobbyIcon : Component
{
    readonly InfiniteManager _manager;
    readonly SideButton _button = new(Icons.Infinity, "", Open);
    readonly SceneObject _giftBadge = new Icon(Icons.Gift).At(76, -18, 62, 62),
        _newBadge = Shop.OfferArt.Tag(Box.At(26, -20, 124, 44), -5,
            Fonts.Display(32).OnCoral().Says().Shrinks(24).In(Box.Fill(6, 0, 6, 4)).Key("inf_new_badge"));

    public InfiniteLobbyIcon(InfiniteManager manager)
    {
        _manager = manager;
        this.In(Box.Of(120, 190), _button.In(Box.Fill()).Key("inf_title"), _newBadge, _giftBadge);
    }

    public static void Open() => DailyLook.Infinite.ShowMain();

    public void Refresh()
    {
        var isShown = _button.Object.ActiveSelf = _manager.IsUnlocked;
        var (isKnown, hasGift) = (isShown && _manager.Progress.WindowOpened, _manager.Rewards.HasUnclaimedReward);
        (_newBadge.ActiveSelf, _giftBadge.ActiveSelf) = (isShown && !isKnown, isKnown && hasGift);
        _button.Notice = isKnown && !hasGift && _manager.Attempts.State == InfiniteAttemptState.Free ? Badge.Dot : "";
    }

    protected override void Wake() => this.Follow(Refresh)
        .Event(show => _manager.Progress.OnStateChanged += show, show => _manager.Progress.OnStateChanged -= show)
        .Event(show => _manager.Rewards.OnChanged += show, show => _manager.Rewards.OnChanged -= show);
}
