namespace Spindrift.Core;

/// <summary>Takes crash reports. Whoever is registered for it gets them in place of the studio's server.</summary>
public interface ICrashCollector
{
    /// <summary>Delivers a web form on a worker thread and returns the status of the answer, or 0 when there was none.</summary>
    int Post(string url, byte[] form);
}
