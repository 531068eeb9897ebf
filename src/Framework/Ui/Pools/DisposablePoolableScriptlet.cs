namespace Spindrift.Framework;

/// <summary>Returns to its pool when it is disposed.</summary>
public class DisposablePoolableScriptlet : PoolableScriptlet, IDisposable
{
    public void Dispose() => onReadyToRelease();
}
