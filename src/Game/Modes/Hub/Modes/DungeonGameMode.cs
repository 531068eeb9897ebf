/*
 * Chooses between two dungeon managers at each call, so nothing here is cached. Map wins whenever
 * it is loaded and enabled.
 */
namespace Spindrift.Modes;

/// <summary>The dungeon in the list of modes: the dungeon map if that is on, otherwise the staged dungeon.</summary>
public sealed class DungeonGameMode : IGameMode
{
    public static int DefaultUnlockRuns => new DungeonConfig(GameParametersCollection.empty, enabled: false).UnlockRuns;

    public static bool IsMap => Map != null;

    /// <summary>
    /// A map that is on decides alone: if it is locked, the result is false and the staged dungeon
    /// is not asked.
    /// </summary>
    public bool IsVisible => Map?.IsUnlocked ?? Staged is { IsUnlocked: true };

    public bool IsFreeEntry => Map is { } map
        ? map.HasRun || map.NeedsTutorial || map.Tickets.FreeLeft > 0
        : Staged?.Entries.State is DungeonEntryState.Paid or DungeonEntryState.Free;

    /// <summary>
    /// The map is also marked until its new mode has been seen, even with no free entry.
    /// </summary>
    public bool HasNotification => IsFreeEntry || Map is { Progress.Data.newModeSeen: false };

    public int UnlockRuns => Map?.Config.UnlockRuns ?? Staged?.Config.UnlockRuns ?? DefaultUnlockRuns;

    internal static DungeonMapManager? Map => Resolver.Find<DungeonMapManager>() is { IsLoaded: true, IsEnabled: true } map ? map : null;

    internal static DungeonManager? Staged => Resolver.Find<DungeonManager>() is { IsLoaded: true } staged ? staged : null;
}
