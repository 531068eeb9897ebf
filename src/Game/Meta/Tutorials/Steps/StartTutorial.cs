namespace Spindrift.Meta;

/// <summary>Settings for the first runs of new players that the workshop and the tutorial share.</summary>
public static class StartTutorial
{
    public static bool Compact => Resolver.Find<IStartTutorialSettings>()?.Compact ?? false;

    /// <summary>The number of campaign runs after which the workshop opens.</summary>
    public static int WorkshopUnlockRuns => Compact ? 1 : 2;
}
