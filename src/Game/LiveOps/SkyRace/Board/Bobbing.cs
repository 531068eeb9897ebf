namespace Spindrift.LiveOps;

/// <summary>Makes its object float and sway around its parent's middle.</summary>
sealed class Bobbing : Component
{
    /// <summary>Any number. Objects with different values don't move in step.</summary>
    public float Phase;

    /// <summary>An angle in degrees, added to the swaying.</summary>
    public float Lean;

    protected override void Update()
    {
        var time = Time.UnscaledNow * (1.3 + 0.2 * Math.Sin(Phase)) + Phase;
        Object.Box!.Place = new(2 * (float)Math.Sin(time * 0.6), 7 * (float)Math.Sin(time));
        Object.Angle = Lean + 2.2f * (float)Math.Cos(time * 0.6);
    }
}
