using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The window that offers cards, as its cards see it.</summary>
public interface IUpgradeOffersHost
{
    void LockButtons();

    void CloseWindow();

    /// <summary>Claims the bonus card in return for a rewarded ad.</summary>
    void ClaimBonusCard(Action success, Action failure);

    /// <summary>Whether the bonus card can be claimed. If not, the callback is called as soon as it can.</summary>
    bool IsBonusCardClaimReady(Action? ready);

    /// <summary>The places of the buttons at the window's bottom, on the screen.</summary>
    IReadOnlyList<Rect> GetBottomActionRects();
}
