using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The ball is made of rubber: it is squashed by each ring that it hits, strikes it a second time and leaps off faster.</summary>
public sealed class BounceAbility : Ability
{
    const float Acceleration = 1, FasterBy = 1;

    public required SpringLook Spring;

    readonly List<BallLook> _pictures = [];

    public override void UpdateParametersValue()
    {
        Ball.UpdatePlayerBounceBonus(Basic(0));
        Ball.UpdateBallSpeed(accelerate: true, Acceleration, FasterBy + Special(0));
        Spring.Side = Side;
    }

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is not { } ring) return;
        _pictures.Clear();
        Ball.Object.AllBelow(_pictures, inactive: false);
        foreach (var picture in _pictures) picture.Squash(Ball.Position);
        Spring.Leap(PointOn(ring, Ball.Position));
        Sound();
        Strike(ring, Ball.CardBounceDamageBonus / 100, Ball.Position);
    }
}
