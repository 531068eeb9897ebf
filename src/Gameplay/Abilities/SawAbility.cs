using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A blade that spins around the ball and cuts whatever ring it reaches.</summary>
public sealed class SawAbility : Ability
{
    /// <summary>World units from the ball's middle to the tips, before the card makes it more.</summary>
    const float Radius = 0.8f;

    const float Pause = 0.5f;

    public required SawLook Blade;
    public required ParticleSystem Chips;

    float _pause;

    float Reach => Radius * (1 + Special(0) / 100);

    public override void UpdateParametersValue()
    {
        Blade.Radius = Reach;
        Blade.Side = Side;
    }

    public override float CalculateDPS() => Ball.BaseDamage * Basic(0);

    public override void OnUpdate()
    {
        _pause -= Time.Delta;
        if (_pause > 0) return;
        var touched = RingsNear(Reach);
        if (touched.Count == 0) return;
        _pause = Pause;
        Blade.Flare();
        Sound();
        foreach (var ring in touched)
        {
            Chips.Emit(new EmitParams { Position = PointOn(ring, Ball.Position) }, 7);
            Strike(ring, Basic(0) * Pause, Ball.Position);
            if (!IsPlayed) return;
        }
    }
}
