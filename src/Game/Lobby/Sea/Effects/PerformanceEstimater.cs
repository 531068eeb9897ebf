namespace Spindrift.Lobby;

public static class PerformanceEstimater
{
    sealed class Shared
    {
        public int cachedPerfomance;
    }

    /// <summary>A rough score of the machine's speed. An average phone has 267.</summary>
    public static int GetLevel()
    {
        var known = Game.Shared<Shared>();
        if (known.cachedPerfomance > 0) return known.cachedPerfomance;
        var machine = Game.Current.Devices.Machine;
        var memory = machine.GraphicsMemoryMB / 100f + machine.SystemMemoryMB / 200f;
        return known.cachedPerfomance = (int)(machine.ProcessorMHz / 100 + Screen.Width * Screen.Height / 10000 + memory);
    }
}
