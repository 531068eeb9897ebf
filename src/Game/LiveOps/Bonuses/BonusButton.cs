/*
 * Shows the lobby icon of one kind of bonus, which it knows only by name. A BonusController calls
 * InitBonusButton, often repeatedly, and each call decides again from the manager's current state
 * whether the icon is visible. A click opens the popup through the manager, and BonusReceived
 * makes the button look again after a claim, which then hides it.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>A bonus's button in the lobby, visible only while the bonus can be claimed.</summary>
public class BonusButton : BaseLobbyIcon
{
    protected string bonusName = "";

    bool isAlreadyVisible;

    /// <summary>
    /// Set by Show and not reset by Hide, so it tells whether the button was ever shown, not
    /// whether it is visible now.
    /// </summary>
    public bool IsShowed { get; private set; }

    public bool IsInited { get; private set; }

    protected BonusManager bonusManager { get; } = Resolver.Need<BonusManager>();

    /// <summary>
    /// Looked up on each use, because the manager replaces models when parameters change. Null if
    /// the kind has no model, which hides the button.
    /// </summary>
    protected BonusUserData? bonusUserData => bonusManager.GetBonusModel(bonusName)?.userData;

    /// <param name="hideWhenNotAvailable">Has no effect: an unavailable bonus never shows a button.</param>
    public void InitBonusButton(string bonusName, bool hideWhenNotAvailable)
    {
        this.bonusName = bonusName;
        // The controller calls this again for a button that exists already. Without the check, one
        // claim would be handled several times, and Destroyed would remove just one of the
        // handlers.
        if (!IsInited)
        {
            IsInited = true;
            Init(OnClick);
            bonusManager.BonusReceived += OnBonusReceived;
        }
        UpdateButtonState();
    }

    public override void Show()
    {
        IsShowed = true;
        base.Show();
        // Refreshes call Show on a visible button too, so the animation plays only when it was
        // hidden before.
        if (!isAlreadyVisible) Animate("show");
        isAlreadyVisible = true;
    }

    public override void Hide()
    {
        isAlreadyVisible = false;
        base.Hide();
    }

    /// <summary>Shows or hides the button, and returns whether it is visible.</summary>
    protected virtual bool UpdateButtonState()
    {
        var waits = bonusManager.BonusesEnabled && bonusUserData is { IsAvailable: true, IsUnlocked: true };
        if (waits) Show();
        else Hide();
        return waits;
    }

    protected virtual void OnBonusPopupOpened(Popup popup) { }

    protected virtual void OnBonusPopupClosed(Popup? popup) { }

    protected override void Destroyed()
    {
        base.Destroyed();
        bonusManager.BonusReceived -= OnBonusReceived;
    }

    void OnClick() => bonusManager.OpenBonusPopup(bonusName, OnBonusPopupOpened, OnBonusPopupClosed);

    void OnBonusReceived(string received)
    {
        if (received == bonusName) UpdateButtonState();
    }
}
