/*
 * Sets up a looping particle system whose particles live for between half of life and all of it,
 * so 0.4 to 0.8 seconds for 0.8, and fade out meanwhile.
 */
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The trails that abilities leave behind the ball.</summary>
static class BallTrail
{
    internal static ParticleSystem Build(Color color, float rate, float life, FloatRange size, float gravity) => new()
    {
        PlaysOnStart = true, Loops = true, Rate = rate, StartLifetime = (life * 0.5f, life), StartSpeed = (0, 1.5f), StartSize = size,
        StartColor = color, ColorOverLifetime = new Gradient(Color.White, Color.Clear), Gravity = gravity, IsLight = true,
        Shape = { Radius = 0.8f }, MostParticles = 60, Order = 11,
    };
}
