using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Waits for a number of frames. It has a counter of its own, so one routine can use it after another, but not two at once.
/// </summary>
public sealed class WaitForFrames : WaitWhile
{
    readonly int _waitTill;
    int _frameCount;

    public WaitForFrames(int waitTill)
    {
        if (waitTill < 1) Log.Warning("Cant wait till not positive frame count, waitTill has been set to 1");
        _waitTill = Math.Max(1, waitTill);
    }

    public override bool KeepsWaiting
    {
        get
        {
            if (_frameCount < _waitTill)
            {
                _frameCount++;
                return true;
            }
            _frameCount = 0;
            return false;
        }
    }
}
