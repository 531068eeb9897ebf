namespace Spindrift.Framework;

/// <summary>
/// Settings stored only on this device. The preferences have loaded before the game starts, so there is nothing to wait for.
/// </summary>
public sealed class SimpleGameSettings : GameSettings
{
    public override bool Inited => true;
}
