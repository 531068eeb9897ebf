using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>The studio's server running beside the game, and the network connection to it.</summary>
public sealed class LocalStudio(string dataFolder, int kilobytesPerSecond) : IDisposable
{
    readonly HttpNetwork _network = new();

    readonly StudioServer _server = new(Path.Combine(dataFolder, "studio"))
    {
        ContentFolder = Path.Combine(AppContext.BaseDirectory, "server"),
        KilobytesPerSecond = kilobytesPerSecond,
    };

    public INetwork Network => _network;

    /// <summary>Sets the server's clock, for a game that does not use this machine's time.</summary>
    public void SetClock(DateTimeOffset now)
    {
        lock (_server.Players) _server.Players.Shared("clock")["ahead"] = (int)(now - DateTimeOffset.UtcNow).TotalSeconds;
    }

    /// <summary>
    /// Starts the server, and makes the running game an online build that uses it. The game then waits for its high-resolution pictures.
    /// </summary>
    public void Join()
    {
        CustomBuildSettings.Instance.GoOnline(_server.Start().Addresses);
        CustomBuildSettings.Instance.forceHDBundlesDownload = true;
        Log.Info($"The studio's server listens at {_server.Url}");
    }

    public void Dispose()
    {
        _network.Dispose();
        _server.Dispose();
    }
}
