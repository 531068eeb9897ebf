namespace Spindrift.Dormant;

/// <summary>Base of objects that clean up once. When dropped without being disposed, only unmanaged resources are released.</summary>
public class BaseDisposable : IDisposable
{
    bool _disposed;

    ~BaseDisposable() => Dispose(false);

    public virtual void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (_disposed) return;
        if (disposing) CleanUpManaged();
        CleanUpUnmanaged();
        _disposed = true;
    }

    /// <summary>Releases other objects that this one owns.</summary>
    protected virtual void CleanUpManaged() { }

    /// <summary>Releases unmanaged resources. May run on the finaliser's thread.</summary>
    protected virtual void CleanUpUnmanaged() { }
}
