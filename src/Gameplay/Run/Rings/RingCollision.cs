using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Marks an object as something that the ball can hit as a ring.</summary>
public sealed class RingCollision : Component;
