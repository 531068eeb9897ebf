using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Pauses the game while its window is not in front.</summary>
public sealed class RunInBackgroundSetter : Component
{
    protected override void Start() => Game.Devices.Window.RunsInBackground = false;
}
