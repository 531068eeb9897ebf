using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Marks an object that the ball can hit as a ring.</summary>
public sealed class RingCollision : Component;
