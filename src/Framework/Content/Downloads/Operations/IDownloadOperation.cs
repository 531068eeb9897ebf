namespace Spindrift.Framework;

/// <summary>One attempt to fetch one bundle or package.</summary>
public interface IDownloadOperation : IDisposable
{
    /// <summary>Bytes that have arrived.</summary>
    float Progress { get; }

    /// <summary>Bytes in all; 0 until that is known.</summary>
    float Total { get; }

    /// <summary>The other end was reached, so a failure is not for lack of a network.</summary>
    bool WasAnswered { get; }

    bool CanCancel { get; }

    /// <summary>Its last value says whether the bundle is stored now.</summary>
    IEnumerator Do();

    /// <summary>Throws <see cref="NotSupportedException"/> unless it <see cref="CanCancel"/>.</summary>
    void TryCancel();
}
