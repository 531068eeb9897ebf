using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Keeps the whole tree of its object alive until the game ends.</summary>
public sealed class Immortal : Component
{
    protected override void Start() => Object.Top.OutlivesScenes = true;
}
