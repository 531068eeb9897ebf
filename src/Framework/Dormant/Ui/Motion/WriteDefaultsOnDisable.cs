namespace Spindrift.Dormant;

/// <summary>Resets what the animator on its object has moved, whenever the component is disabled.</summary>
public sealed class WriteDefaultsOnDisable : Component
{
    protected override void Wake() => Object.Get<Animator>()?.WritesDefaultsOnDisable = true;
}
