namespace Spindrift.Framework;

/// <summary>Blocks touches and the back key for everything. Locks are not counted: one unlock releases all of its kind.</summary>
public interface IUILocker
{
    /// <param name="isInvisibleLocker">False to show a busy indicator.</param>
    void LockGui(bool isInvisibleLocker);

    void UnlockGui(bool isInvisibleLocker);
}
