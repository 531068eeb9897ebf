namespace Spindrift.Gameplay;

/// <summary>The physics of the ball. The numbers are edited in content/tuning/level.json.</summary>
public sealed class BallTuning
{
    /// <summary>Units per second squared, downwards.</summary>
    public float gravity = 6;

    /// <summary>The share of its speed that the ball keeps in a bounce.</summary>
    public float bounciness = 1;

    /// <summary>The speed at the start of a level, in a random direction: from rest, every run of a level would be the same.</summary>
    public float startSpeed = 2;

    /// <summary>The top speed of a player who has not raised it, in units per second. Most bounces reach it.</summary>
    public float topSpeed = 7.5f;

    /// <summary>Speed that a bounce adds, in units per second, up to the ball's top speed.</summary>
    public float speedBoost = 0.5f;

    /// <summary>The share by which a ball that slides along a ring turns away from it in each physics step.</summary>
    public float turnAway = 0.15f;
}
