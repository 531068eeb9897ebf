/*
 * Adapts an engine tween to CustomTweenDescr by forwarding pause, cancel and waiting to it, and
 * routes its completion to the stored callbacks.
 */
namespace Spindrift.Framework;

/// <summary>Controls a tween of the engine.</summary>
public class CustomSwoopDescr : CustomTweenDescr
{
    public CustomSwoopDescr(Tween descr) => SwoopDescr = descr;

    public Tween SwoopDescr
    {
        get;
        set
        {
            // Detaches from the previous tween, so its end no longer triggers the callbacks.
            field?.Done -= DoCallback;
            field = value.Then(DoCallback);
        }
    }

    public override bool KeepsWaiting => SwoopDescr.IsRunning;

    public override bool IsPaused
    {
        get => SwoopDescr.IsPaused;
        set => SwoopDescr.IsPaused = value;
    }

    public override void Cancel(bool callOnComplete) => SwoopDescr.Cancel(callOnComplete);
}
