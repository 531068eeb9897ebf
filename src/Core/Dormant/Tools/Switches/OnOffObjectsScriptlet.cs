using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Shows one look while it is enabled, and another while it is not.</summary>
public sealed class OnOffObjectsScriptlet : Component
{
    public OnOffObjects onOffObjects = new();

    protected override void Enable() => onOffObjects.On();

    protected override void Disable() => onOffObjects.Off();
}

/// <summary>Shows one look on devices with plenty of memory and another on the rest.</summary>
public sealed class HighPerfomanceOnOffObjects : Component
{
    const int MostMegabytesOfSlowDevices = 2048;

    public OnOffObjects onOffObjects = new();

    protected override void Enable() => onOffObjects.SetStatus(Game.Devices.Machine.SystemMemoryMB > MostMegabytesOfSlowDevices);
}

/// <summary>Activates some objects while it is enabled.</summary>
public sealed class OnOffObjectSwitcher : Component
{
    public SceneObject?[] dependentObjects = [];

    protected override void Enable() => OnOffObjects.SetStatusForObjects(dependentObjects, true);

    protected override void Disable() => OnOffObjects.SetStatusForObjects(dependentObjects, false);
}
