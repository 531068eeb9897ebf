using Descriptions = System.Collections.Generic.IReadOnlyList<Spindrift.Framework.FlyingRewardDescriptionComponent>;
using Setup = Spindrift.Framework.ImmortalToDestinationTween.Setup;

namespace Spindrift.Framework;

/// <summary>Flies the visible rewards on and below its object.</summary>
public sealed class SceneborneToDestinationTween : AbstractAsyncAction
{
    /// <summary>Configures each flight that continues after this object is destroyed.</summary>
    public Setup? tweenSetup;

    /// <summary>Whether the action waits until the rewards have landed.</summary>
    public bool waitAsyncAction;

    static ImmortalToDestinationTween? Runner => D.I<ImmortalToDestinationTween>().Live();

    Descriptions Collected => Object.AllBelow<FlyingRewardDescriptionComponent>(inactive: false);

    public void SetWaitAsyncAction(bool status) => waitAsyncAction = status;

    public void SetSetupAction(Setup? tweenSetup) => this.tweenSetup = tweenSetup;

    /// <summary>Starts flights that continue even if this object is destroyed.</summary>
    public Routine? RunImmortal(Descriptions? source = null) =>
        Runner is { } runner ? runner.Run(runner.RunAsync(tweenSetup, source ?? Collected)) : null;

    public override IEnumerator Do()
    {
        if (RunImmortal() is not { } flights) yield break;
        while (waitAsyncAction && !flights.IsDone) yield return null;
    }

    /// <summary>Runs flights that end if the waiting coroutine stops.</summary>
    public IEnumerator Run(Descriptions? source = null) => Run(null, source);

    public IEnumerator Run(Setup? setup, Descriptions? source = null)
    {
        if (Runner is { } runner) yield return runner.RunAsync(setup, source ?? Collected);
    }
}
