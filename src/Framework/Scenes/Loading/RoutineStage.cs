namespace Spindrift.Framework;

/// <summary>A stage that is written as one routine: it has finished when that ends, and has failed when that throws.</summary>
public abstract class RoutineStage : LoadingStage
{
    public sealed override void StartStage() => Run(Guarded());

    protected abstract IEnumerator Steps();

    IEnumerator Guarded()
    {
        var witness = new Witness();
        yield return witness.Follow(Steps());
        if (witness.Fault is null)
        {
            OnStageFinished();
            yield break;
        }
        if (witness.Fault is LoadingRefusal refusal)
        {
            OnStageFailed(refusal.Message);
            yield break;
        }
        Log.Exception(witness.Fault, this);
        OnStageFailed();
    }
}
