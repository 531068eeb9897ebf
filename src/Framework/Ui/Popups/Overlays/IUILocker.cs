namespace Spindrift.Framework;

/// <summary>Keeps touches and the back key from everything. Locks are not counted: one unlock opens all of its kind.</summary>
public interface IUILocker
{
    /// <param name="isInvisibleLocker">False shows a sign of being busy.</param>
    void LockGui(bool isInvisibleLocker);

    void UnlockGui(bool isInvisibleLocker);
}
