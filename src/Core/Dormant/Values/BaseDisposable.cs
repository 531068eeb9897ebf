namespace Spindrift.Dormant;

/// <summary>Cleans up once, when disposed; when dropped without that, only what is not managed.</summary>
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

    /// <summary>For other objects that this one owns.</summary>
    protected virtual void CleanUpManaged() { }

    /// <summary>For raw resources. May run on the finaliser's thread.</summary>
    protected virtual void CleanUpUnmanaged() { }
}
