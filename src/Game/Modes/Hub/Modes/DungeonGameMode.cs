namespace Spindrift.Modes;

/// <summary>The dungeon's map where that is on, else the staged dungeon.</summary>
public sealed class DungeonGameMode : IGameMode
{
    public static int DefaultUnlockRuns => 22;

    public static bool IsMap => Map != null;

    public bool IsVisible => Map?.IsUnlocked ?? false;

    public bool IsFreeEntry => Map is { } map
        ? map.HasRun || map.NeedsTutorial || map.Tickets.FreeLeft > 0
        : false;

    public bool HasNotification => IsFreeEntry || Map is { Progress.Data.newModeSeen: false };

    public int UnlockRuns => Map?.Config.UnlockRuns ?? DefaultUnlockRuns;

    internal static DungeonMapManager? Map => Resolver.Find<DungeonMapManager>() is { IsLoaded: true, IsEnabled: true } map ? map : null;
}
