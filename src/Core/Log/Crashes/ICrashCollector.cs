namespace Spindrift.Core;

/// <summary>Receives crash reports. A registered one replaces the studio's server.</summary>
public interface ICrashCollector
{
    /// <summary>Sends a web form on a worker thread and returns the status of the answer, or 0 when there was none.</summary>
    int Post(string url, byte[] form);
}
