namespace Spindrift.Meta;

/// <summary>What workshop and tutorial agree on about a newcomer's first runs.</summary>
public static class StartTutorial
{
    public static bool Compact => Resolver.Find<IStartTutorialSettings>()?.Compact ?? false;

    /// <summary>The workshop opens after so many campaign runs.</summary>
    public static int WorkshopUnlockRuns => Compact ? 1 : 2;
}
