namespace Spindrift.Core;

/// <summary>Takes crash reports. Whoever is registered for it gets them in place of the studio's server.</summary>
public interface ICrashCollector
{
    /// <summary>Delivers a web form and waits for the answer, on a worker thread. The answer is a web status, or 0 when there was none.</summary>
    int Post(string url, byte[] form);
}
