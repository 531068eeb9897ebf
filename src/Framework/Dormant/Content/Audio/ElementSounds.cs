namespace Spindrift.Dormant;

/// <summary>Names the sounds for the events of a game element, which plays them itself.</summary>
public class ElementSounds : Component
{
    public string groupName = "";

    public SoundEvent? SoundOnDestroy, SoundOnTouchDown, SoundOnDamage, SoundOnStart, SoundOnFall, SoundOnIdle;
    public SoundEvent? SoundOnStartFly, SoundOnFly, SoundOnFlown;

    /// <inheritdoc cref="SoundEvent.StopSound"/>
    public void StopAllSoundsInGroup(string? group = null) { }
}

/// <summary>The sounds of an element that carries another one.</summary>
public sealed class HelperSounds : ElementSounds
{
    public SoundEvent? SoundOnStartFlying, SoundWhileFlying, SoundOnStop, SoundOnGrab, SoundOnDrop;
}
