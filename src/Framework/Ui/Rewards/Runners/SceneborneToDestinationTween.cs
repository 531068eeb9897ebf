using Descriptions = System.Collections.Generic.IReadOnlyList<Spindrift.Framework.FlyingRewardDescriptionComponent>;
using Setup = Spindrift.Framework.ImmortalToDestinationTween.Setup;

namespace Spindrift.Framework;

/// <summary>Flies the rewards that are seen on its object and below it.</summary>
public sealed class SceneborneToDestinationTween : AbstractAsyncAction
{
    /// <summary>For the flights that outlive it.</summary>
    public Setup? tweenSetup;

    /// <summary>As an action it is over only when they have landed.</summary>
    public bool waitAsyncAction;

    static ImmortalToDestinationTween? Runner => D.I<ImmortalToDestinationTween>().Live();

    Descriptions Collected => Object.AllBelow<FlyingRewardDescriptionComponent>(inactive: false);

    public void SetWaitAsyncAction(bool status) => waitAsyncAction = status;

    public void SetSetupAction(Setup? tweenSetup) => this.tweenSetup = tweenSetup;

    /// <summary>They go on whatever becomes of this object.</summary>
    public Routine? RunImmortal(Descriptions? source = null) =>
        Runner is { } runner ? runner.Run(runner.RunAsync(tweenSetup, source ?? Collected)) : null;

    public override IEnumerator Do()
    {
        if (RunImmortal() is not { } flights) yield break;
        while (waitAsyncAction && !flights.IsDone) yield return null;
    }

    /// <summary>They end with the routine that waits for them.</summary>
    public IEnumerator Run(Descriptions? source = null) => Run(null, source);

    public IEnumerator Run(Setup? setup, Descriptions? source = null)
    {
        if (Runner is { } runner) yield return runner.RunAsync(setup, source ?? Collected);
    }
}
