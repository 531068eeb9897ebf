namespace Spindrift.Engine;

/// <summary>The times of one game, which code reads through <see cref="Time"/>.</summary>
sealed class Clock
{
    internal float Delta, UnscaledDelta, Scale = 1;
    internal double Now, UnscaledNow, Real;
    internal int Frame;

    internal void Step(float seconds)
    {
        Frame++;
        UnscaledDelta = seconds;
        Delta = seconds * Scale;
        UnscaledNow += seconds;
        Now += Delta;
        Real += seconds;
    }
}
