namespace Spindrift.Framework;

/// <summary>A single attempt to download a bundle or package.</summary>
public interface IDownloadOperation : IDisposable
{
    /// <summary>Bytes downloaded so far.</summary>
    float Progress { get; }

    /// <summary>Size in bytes; 0 until it is known.</summary>
    float Total { get; }

    /// <summary>Whether the server responded, so that a failure is not due to a missing network.</summary>
    bool WasAnswered { get; }

    bool CanCancel { get; }

    /// <summary>Runs the download. The coroutine's last value tells whether the bundle is stored now.</summary>
    IEnumerator Do();

    /// <summary>Cancels the download. Throws a <see cref="NotSupportedException"/> unless it <see cref="CanCancel"/>.</summary>
    void TryCancel();
}
