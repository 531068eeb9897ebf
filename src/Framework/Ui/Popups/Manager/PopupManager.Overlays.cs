namespace Spindrift.Framework;

/// <summary>The dark background behind the top popup, and the two input locks in front of it.</summary>
public sealed partial class PopupManager : IBackButtonReceiver
{
    public GUILockerProvider? popupBlackoutProviderPlinthUI = new() { guiLockerBlueprint = PopupBlackout.Under },
        plinthUIInvisibleGuiLockerProvider = new() { guiLockerBlueprint = GUILocker.Invisible },
        plinthUIguiLockerProvider = new() { guiLockerBlueprint = GUILocker.Busy };

    /// <summary>The holders of each lock. Every opening has its own, so that its end does not release the lock of a purchase.</summary>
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
        BackKey.Remove(this);       // registers again, to come before receivers added since
        UpdateLocks();
    }

    void Release(object holder)
    {
        if (_invisibleHolders.Remove(holder) | _busyHolders.Remove(holder)) UpdateLocks();
    }

    /// <summary>Moves the locks in front of a new popup. Its own lock passes the back key on to it, others do not.</summary>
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
