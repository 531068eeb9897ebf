using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A warm light among the rings, which shine near it. The ball carries one; a rival's ball or a clone may carry more.</summary>
public sealed class Lantern : Component
{
    internal static readonly Color Warm = new(0.85f, 0.757f, 0.57f);

    /// <summary>The reach of the light in world units.</summary>
    public float Reach = 3.5f;

    public Color Color = Warm;

    /// <summary>The brightness, from 0 to 1.</summary>
    public float Strength = 1;

    internal static List<Lantern> Lit => Game.Shared<Lanterns>().Lit;

    internal Vector2 At
    {
        get
        {
            var at = Object.WorldPosition;
            return new Vector2(at.X, at.Y);
        }
    }

    protected override void Enable() => Lit.Add(this);

    protected override void Disable() => Lit.Remove(this);

    sealed class Lanterns
    {
        public readonly List<Lantern> Lit = [];
    }
}
