using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Waits for a number of frames. It counts them itself: the next routine can use it when the one before has gone on.</summary>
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
