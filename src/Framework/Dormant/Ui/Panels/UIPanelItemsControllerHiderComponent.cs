namespace Spindrift.Dormant;

/// <summary>Hides the panel at the start of its scene.</summary>
public sealed class UIPanelItemsControllerHiderComponent : Component
{
    protected override void Start() => UIPanelItemsController.Current?.Hide(animatedHide: true);
}
