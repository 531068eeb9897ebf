namespace Spindrift.Framework;

/// <summary>Settings of this device alone. Its preferences are read before the game begins: there is nothing to wait for.</summary>
public sealed class SimpleGameSettings : GameSettings
{
    public override bool Inited => true;
}
