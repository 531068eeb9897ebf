using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The card offer window, as its cards see it.</summary>
public interface IUpgradeOffersHost
{
    void LockButtons();

    void CloseWindow();

    /// <summary>Claims the bonus card, for a rewarded ad.</summary>
    void ClaimBonusCard(Action success, Action failure);

    /// <summary>When it cannot be claimed yet, the callback tells when it can.</summary>
    bool IsBonusCardClaimReady(Action? ready);

    /// <summary>Where the buttons at the window's bottom stand on the screen.</summary>
    IReadOnlyList<Rect> GetBottomActionRects();
}
