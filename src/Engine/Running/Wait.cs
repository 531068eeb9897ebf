using System.Collections;

namespace Spindrift.Engine;

/// <summary>
/// What a routine yields to pause for longer than a frame. A wait has no state, so several routines may use the same one.
/// </summary>
public abstract class Wait
{
    /// <summary>Resumes after the frame has been drawn.</summary>
    public static readonly Wait FrameEnd = new UntilFrameEnd();

    /// <summary>Resumes in the first later frame that is at least so many seconds of scaled time away.</summary>
    public static Wait Seconds(float seconds) => new ForSeconds(seconds, isReal: false);

    /// <summary>Resumes after this many seconds of real time, which also passes at time scale 0.</summary>
    public static Wait RealSeconds(float seconds) => new ForSeconds(seconds, isReal: true);

    /// <summary>Resumes as soon as the condition holds; at once if it already does.</summary>
    public static Wait Until(Func<bool> condition) => new ForCondition(condition);

    internal sealed class UntilFrameEnd : Wait;

    internal sealed class ForSeconds(float seconds, bool isReal) : Wait
    {
        internal readonly float Length = seconds;
        internal readonly bool IsReal = isReal;
    }

    sealed class ForCondition(Func<bool> condition) : WaitWhile
    {
        public override bool KeepsWaiting => !condition();
    }
}

/// <summary>
/// A wait that decides each frame whether to go on; operations such as scene loads derive from it.
/// It is an iterator as well, for code that steps routines by hand.
/// </summary>
public abstract class WaitWhile : Wait, IEnumerator
{
    public abstract bool KeepsWaiting { get; }

    object? IEnumerator.Current => null;

    bool IEnumerator.MoveNext() => KeepsWaiting;

    void IEnumerator.Reset() { }
}
