namespace Spindrift.Framework;

/// <summary>Goes back to its pool when it is disposed.</summary>
public class DisposablePoolableScriptlet : PoolableScriptlet, IDisposable
{
    public void Dispose() => onReadyToRelease();
}
