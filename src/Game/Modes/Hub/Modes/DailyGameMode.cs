/*
 * Answers the list's questions about a daily mode from its manager, which subclasses look up
 * through Resolver at each call. Loaded gives null until that manager exists and is loaded, and
 * the mode is then neither visible nor free.
 */
namespace Spindrift.Modes;

/// <summary>A mode with a free run each day. It is marked until that is played.</summary>
public abstract class DailyGameMode : IGameMode
{
    public bool IsVisible => Loaded is { IsUnlocked: true };

    public bool IsFreeEntry => Loaded?.Attempts is { IsBusy: false, State: InfiniteAttemptState.Free };

    public bool HasNotification => IsFreeEntry;

    public abstract int UnlockRuns { get; }

    internal IDailyRunMode? Loaded => Manager is { IsLoaded: true } manager ? manager : null;

    private protected abstract IDailyRunMode? Manager { get; }
}

public sealed class InfiniteGameMode : DailyGameMode
{
    /// <summary>
    /// Built from empty parameters, this is the number used for sorting and for the locked tab
    /// until the real config is loaded.
    /// </summary>
    public static int DefaultUnlockRuns => new InfiniteConfig(GameParametersCollection.empty).UnlockRuns;

    public override int UnlockRuns => Loaded?.Config.UnlockRuns ?? DefaultUnlockRuns;

    private protected override IDailyRunMode? Manager => Resolver.Find<InfiniteManager>();
}

public sealed class TimeAttackGameMode : DailyGameMode
{
    public static int DefaultUnlockRuns => new TimeAttackConfig(GameParametersCollection.empty).UnlockRuns;

    public override int UnlockRuns => Loaded?.Config.UnlockRuns ?? DefaultUnlockRuns;

    private protected override IDailyRunMode? Manager => Resolver.Find<TimeAttackManager>();
}
