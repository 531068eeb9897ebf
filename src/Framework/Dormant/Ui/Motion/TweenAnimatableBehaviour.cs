/*
 * Hands a start over to a tweener and calls back when that reports its end. StartAnimation
 * rewinds, subscribes and plays; the tweener's event then leads through Finished to StopAnimation,
 * which unsubscribes and answers. Disabling rewinds without an answer.
 */
namespace Spindrift.Dormant;

/// <summary>Plays a tweener from its beginning, whatever the animation's name.</summary>
public sealed class TweenAnimatableBehaviour : CallingBackAnimatable
{
    public Tweener? tweener;

    public override void StartAnimation(string animationName)
    {
        if (!Life.Alive(tweener))
        {
            StopAnimation(animationName);
            return;
        }
        Rewind(tweener);
        IsRunning = true;
        tweener.Finished += Finished;
        tweener.PlayForward();
    }

    /// <summary>Ends the animation and calls back; the tweener continues.</summary>
    public override void StopAnimation(string animationName)
    {
        tweener?.Finished -= Finished;
        IsRunning = false;
        Answer();
    }

    protected override void Disable()
    {
        IsRunning = false;
        if (Life.Alive(tweener)) Rewind(tweener);
    }

    void Rewind(Tweener played)
    {
        // Unsubscribing first keeps a restart during play from leaving two subscriptions, which
        // would run the handler twice.
        played.Finished -= Finished;
        played.Enabled = false;
        played.Sample(0, finished: false);
    }

    void Finished() => StopAnimation(NoName);
}
