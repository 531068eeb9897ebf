namespace Spindrift.Framework;

/// <summary>The first stage of the loading screen: creates the services that all others need.</summary>
public sealed class OrbiskPreloaderLoader : RoutineStage
{
    readonly Moment _preload = Moment.Of(static feature => feature.Preload());

    /// <summary>Has a time limit, since a service or network that does not respond must not stop the game.</summary>
    readonly Moment _warmUp = new(static feature => feature.WarmUp(), isNeeded: false) { Patience = 10 };

    protected override IEnumerator Steps()
    {
        Game.Devices.Window.StaysAwake = true;
        yield return _preload.Pass(this);
        yield return _warmUp.Pass(CoroutineRunner.ImmortalInstance!);
    }
}
