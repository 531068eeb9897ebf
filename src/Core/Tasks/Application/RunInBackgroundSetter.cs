using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Lets the game stand still while the player is busy elsewhere.</summary>
public sealed class RunInBackgroundSetter : Component
{
    protected override void Start() => Game.Devices.Window.RunsInBackground = false;
}
