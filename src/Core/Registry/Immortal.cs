using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Keeps the whole tree that its object belongs to alive until the game ends.</summary>
public sealed class Immortal : Component
{
    protected override void Start() => Object.Top.OutlivesScenes = true;
}
