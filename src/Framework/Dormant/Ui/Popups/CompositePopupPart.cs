namespace Spindrift.Dormant;

/// <summary>Base of parts of a popup that load separately and report when they are ready.</summary>
public abstract class CompositePopupPart : Component
{
    public event Action<CompositePopupPart>? PartInitialized;

    public abstract void Init(object?[]? initParams = null);

    protected void SendInitializedEvent() => Events.Tell(PartInitialized, this);
}

public sealed class NoInitCompositePopupPart : CompositePopupPart
{
    public override void Init(object?[]? initParams = null) => SendInitializedEvent();
}
