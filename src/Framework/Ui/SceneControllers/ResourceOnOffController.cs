namespace Spindrift.Framework;

/// <summary>Shows different objects depending on whether the player has any of a resource. It uses the amount shown by counters.</summary>
public sealed class ResourceOnOffController : Component
{
    public string resourceName = "";
    public OnOffObjects OnOffObjects = new();

    ResourceObserver? _resourceObserver;

    protected override void Wake()
    {
        var freezer = D.I<IUIFreezeResourceController>();
        _resourceObserver = freezer?.GetRepresentation(resourceName);
        if (_resourceObserver is null)
        {
            if (freezer != null) Log.Error($"There is no resource \"{resourceName}\" to show", this);
            Destroy();
            return;
        }
        _resourceObserver.OnValueChanged += Refresh;
        Refresh(0);
    }

    protected override void Destroyed() => _resourceObserver?.OnValueChanged -= Refresh;

    // Not as a follower, since it may deactivate its own object.
    void Refresh(long before) => OnOffObjects.SetStatus(_resourceObserver!.Value > 0);
}
