namespace Spindrift.Framework;

/// <summary>The dark behind the top popup, and the two locks in front of it.</summary>
public sealed partial class PopupManager : IBackButtonReceiver
{
    public GUILockerProvider? popupBlackoutProviderPlinthUI = new() { guiLockerBlueprint = PopupBlackout.Under },
        plinthUIInvisibleGuiLockerProvider = new() { guiLockerBlueprint = GUILocker.Invisible },
        plinthUIguiLockerProvider = new() { guiLockerBlueprint = GUILocker.Busy };

    /// <summary>Each opening holds a lock in its own name, so that its end does not open that of a purchase.</summary>
    readonly HashSet<object> _invisibleHolders = [], _busyHolders = [];

    public bool IsGuiLocked => _invisibleHolders.Count + _busyHolders.Count > 0;

    public void LockGui(bool isInvisibleLocker) => Hold(this, isInvisibleLocker);

    public void UnlockGui(bool isInvisibleLocker)
    {
        (isInvisibleLocker ? _invisibleHolders : _busyHolders).Clear();
        UpdateLocks();
    }

    public void UnlockGuiAll()
    {
        UnlockGui(isInvisibleLocker: true);
        UnlockGui(isInvisibleLocker: false);
    }

    bool IBackButtonReceiver.BackButtonReceive() => true;

    void Hold(object holder, bool isInvisible)
    {
        (isInvisible ? _invisibleHolders : _busyHolders).Add(holder);
        BackKey.Remove(this);       // to come before whatever has opened since
        UpdateLocks();
    }

    void Release(object holder)
    {
        if (_invisibleHolders.Remove(holder) | _busyHolders.Remove(holder)) UpdateLocks();
    }

    /// <summary>In front of a new popup. Its own lock lets the back key through to it, that of somebody else does not.</summary>
    void RaiseLocks()
    {
        if (_invisibleHolders.Contains(this) || _busyHolders.Contains(this)) BackKey.Remove(this);
        UpdateLocks();
    }

    void UpdateLocks()
    {
        Switch(plinthUIInvisibleGuiLockerProvider, _invisibleHolders.Count > 0);
        Switch(plinthUIguiLockerProvider, _busyHolders.Count > 0);
        if (IsGuiLocked) BackKey.Add(this);
        else BackKey.Remove(this);

        static void Switch(GUILockerProvider? provider, bool isLocked)
        {
            if (isLocked) provider?.GetGuiLocker<GUILocker>()?.Show();
            else provider?.currentGuiLocker?.Hide();
        }
    }

    void UpdateBlackout(bool isOpeningPopup = false)
    {
        var (top, isExpected) = (ActivePopup, isOpeningPopup || _opening is { WantsDark: true });
        if (top is null ? isExpected : top is PlinthUIPopup && (top.IsBlackout || isExpected))
            popupBlackoutProviderPlinthUI?.GetGuiLocker<PopupBlackout>()?.Hold(this, top?.Object);
        else
            (popupBlackoutProviderPlinthUI?.currentGuiLocker as PopupBlackout)?.Release(this);
    }
}
