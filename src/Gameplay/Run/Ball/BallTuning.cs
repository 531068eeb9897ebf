namespace Spindrift.Gameplay;

/// <summary>How the ball flies and bounces; the numbers are edited in content/tuning/level.json.</summary>
public sealed class BallTuning
{
    /// <summary>Units per second squared, downwards.</summary>
    public float gravity = 6;

    /// <summary>Share of the speed that a bounce gives back.</summary>
    public float bounciness = 1;

    /// <summary>Units per second in any direction at the start of a level: from rest, every run of a level would be the same.</summary>
    public float startSpeed = 2;

    /// <summary>Units per second that a bounce adds, up to the ball's top speed.</summary>
    public float speedBoost = 0.5f;

    /// <summary>Share by which a ball that slides along a ring turns away from it in each step.</summary>
    public float turnAway = 0.15f;
}
