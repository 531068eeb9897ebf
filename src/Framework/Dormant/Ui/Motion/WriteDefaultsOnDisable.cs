namespace Spindrift.Dormant;

/// <summary>Has the animator on its object put back to rest what it has moved, whenever it is switched off.</summary>
public sealed class WriteDefaultsOnDisable : Component
{
    protected override void Wake() => Object.Get<Animator>()?.WritesDefaultsOnDisable = true;
}
