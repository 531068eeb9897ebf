using Spindrift.PublisherSdk;

namespace Spindrift.Dormant;

/// <summary>Starts the SDK for a scene that has nobody else to do it.</summary>
public sealed class OrbiskBootstrap : Component
{
    protected override void Start() => Orbisk.Initialize();
}
