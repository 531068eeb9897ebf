namespace Spindrift.Dormant;

/// <summary>A part of a popup that says when it is ready.</summary>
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
