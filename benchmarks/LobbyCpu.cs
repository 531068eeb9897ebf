namespace Spindrift.Bench;

/// <summary>A frame of the lobby as a share of one of the busy run.</summary>
sealed class LobbyCpu() : Figure("lobby.cpu", "ratio")
{
    const int Frames = 1000;

    // Only one game runs at a time.
    protected override double Round()
    {
        double inLobby;
        using (var lobby = new VeteranLobby()) inLobby = Time(Frames, _ => lobby.PlayFrame());
        using var run = new BusyRun();
        return inLobby / Time(Frames, _ => run.PlayFrame());
    }
}
