using Spindrift.PublisherSdk;

namespace Spindrift.Dormant;

/// <summary>Starts the SDK in a scene where nothing else does.</summary>
public sealed class OrbiskBootstrap : Component
{
    protected override void Start() => Orbisk.Initialize();
}
