namespace Spindrift.Core;

/// <summary>Sends crash reports to the studio's collector over the network.</summary>
public sealed class CrashServer : ICrashCollector
{
    static readonly TimeSpan s_limit = TimeSpan.FromSeconds(30);

    public int Post(string url, byte[] form) => new WebTransfer(url) { Verb = "POST", Body = form }.SendAndWait(s_limit).Status;
}
