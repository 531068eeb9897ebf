/*
 * Puts a host reward's button in the lobby and opens the intro window on a click. The icon ties a
 * service, its popups and a SideButton together, and the tutorials and scenarios reach these
 * through it. A click waits for its turn in the lobby's idle queue.
 */
namespace Spindrift.Engagement;

/// <summary>The lobby's button for a reward of the host platform. It is hidden when there is no host.</summary>
public abstract class HostRewardIcon : Component
{
    bool _isClickQueued;

    protected HostRewardIcon(HostReward service, IHostRewardPopups popups, string picture, string captionKey) =>
        (Service, Popups, CaptionKey, Button) = (service, popups, captionKey, new SideButton(picture, "", OnClick));

    public SideButton Button { get; }

    public string CaptionKey { get; }

    public HostReward Service { get; }

    public IHostRewardPopups Popups { get; }

    /// <summary>Opens the window when the lobby's queue has time for it.</summary>
    public void OnClick()
    {
        if (_isClickQueued) return;
        if (S.DI<LobbyIdleScenario>() is not { } queue)
        {
            // Without a queue the window opens at once, and nobody waits for it to close.
            Popups.ShowIntro(null);
            return;
        }
        _isClickQueued = true;
        queue.AddIdle(finished =>
        {
            // Reset when the turn comes, not when the window closes. The queue's callback goes to
            // the popup, so the queue is told after closing.
            _isClickQueued = false;
            Popups.ShowIntro(finished);
        }, isHighPriority: true);
    }

    protected override void Wake() => this.Follow(() => Button.Notice = Service.IsDue ? "!" : "").Value(() => Service.IsDue);

    protected override void Enable() => Object.ActiveSelf = Service.IsSupported;

    /// <summary>
    /// A queued click whose turn never comes would otherwise leave the flag set and the button
    /// deaf.
    /// </summary>
    protected override void Disable() => _isClickQueued = false;
}

public sealed class RevisitFromProfileIcon(RevisitFromProfilePopupFactory popups)
    : HostRewardIcon(Resolver.Need<RevisitFromProfile>(), popups, Icons.Player, "host_revisit_caption");

public sealed class HomeScreenShortcutIcon(HomeScreenShortcutPopupFactory popups)
    : HostRewardIcon(Resolver.Need<HomeScreenShortcut>(), popups, Icons.Home, "host_shortcut_caption");
