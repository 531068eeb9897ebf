namespace Spindrift.Framework;

/// <summary>Shows one look while the player has some of a resource, and another while not. It goes by what the counter shows.</summary>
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

    // Not a follower: its own object may be among those that it switches off.
    void Refresh(long before) => OnOffObjects.SetStatus(_resourceObserver!.Value > 0);
}
