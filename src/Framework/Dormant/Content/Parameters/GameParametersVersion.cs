namespace Spindrift.Dormant;

/// <summary>A version for display only. Updates depend on that in <see cref="ServerJsonParametersSettings"/>.</summary>
public sealed class GameParametersVersion : SingletonDatasheet<GameParametersVersion>
{
    public int Version = 1;
}
