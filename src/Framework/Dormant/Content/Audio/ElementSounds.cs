namespace Spindrift.Dormant;

/// <summary>Names the sounds for the moments of a game element. Playing them is up to the element.</summary>
public class ElementSounds : Component
{
    public string groupName = "";

    public SoundEvent? SoundOnDestroy, SoundOnTouchDown, SoundOnDamage, SoundOnStart, SoundOnFall, SoundOnIdle;
    public SoundEvent? SoundOnStartFly, SoundOnFly, SoundOnFlown;

    /// <inheritdoc cref="SoundEvent.StopSound"/>
    public void StopAllSoundsInGroup(string? group = null) { }
}

/// <summary>The same for an element that carries another.</summary>
public sealed class HelperSounds : ElementSounds
{
    public SoundEvent? SoundOnStartFlying, SoundWhileFlying, SoundOnStop, SoundOnGrab, SoundOnDrop;
}
