/*
 * Queues the calendar popup when the base class reports a waiting reward, and hides the button
 * when that popup reports a claim.
 */
namespace Spindrift.LiveOps;

/// <summary>Opens the calendar by itself once a day, and shrinks away as soon as the reward is claimed.</summary>
public sealed class DailyBonusButton : BonusButton
{
    bool _isLeaving;

    DailyBonusUserData? Daily => bonusUserData as DailyBonusUserData;

    public override void Show()
    {
        _isLeaving = false;
        base.Show();
    }

    public override void Hide()
    {
        // Ignores repeated calls once leaving has begun, until Show resets the mark.
        if (_isLeaving) return;
        _isLeaving = true;
        if (IsShowed && IsOn) Animate("hide", base.Hide);
        else base.Hide();
    }

    protected override bool UpdateButtonState()
    {
        var waits = base.UpdateButtonState();
        if (Daily is not { } daily) return waits;
        // IsPopupShowed is set on opening, not here, so a popup that was queued but never opened
        // can be queued again.
        if (waits && !daily.IsPopupShowed) bonusManager.QueuePopup(bonusName, isHighPriority: true, OnBonusPopupOpened);
        else if (!waits && daily.IsPopupShowed) daily.IsPopupShowed = false;
        return waits;
    }

    protected override void OnBonusPopupOpened(Popup popup)
    {
        Daily?.IsPopupShowed = true;
        (popup as DailyBonusPopup)?.ReceiveButtonClicked += Hide;
    }
}
