namespace Spindrift.Framework;

/// <summary>The first thing behind the loading screen: the services that every stage counts on.</summary>
public sealed class OrbiskPreloaderLoader : RoutineStage
{
    readonly Moment _preload = Moment.Of(static feature => feature.Preload());

    /// <summary>A service that never answers, or a silent network, must not hold the game for ever.</summary>
    readonly Moment _warmUp = new(static feature => feature.WarmUp(), isNeeded: false) { Patience = 10 };

    protected override IEnumerator Steps()
    {
        Game.Devices.Window.StaysAwake = true;
        yield return _preload.Pass(this);
        yield return _warmUp.Pass(CoroutineRunner.ImmortalInstance!);
    }
}
