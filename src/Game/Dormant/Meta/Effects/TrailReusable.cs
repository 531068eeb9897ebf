using Spindrift.Meta;

namespace Spindrift.Dormant;

/// <summary>A trail for pooled effects. When it leaves the screen it ends, fades out, and waits for the next <see cref="Init"/>.</summary>
public class TrailReusable : Trail
{
    public event Action<TrailReusable>? FadeCompleted;

    public override void Init()
    {
        var isNew = Mesh is null;
        base.Init();
        Mesh!.Sorting = SortingLayer.Effects;
        if (isNew) Mesh.Vanished += LeftView;
    }

    public virtual void Deinit() => RemoveMesh();

    protected override void LeftView() => emit = false;

    protected override void OnFadeCompleted()
    {
        Deinit();
        Events.Tell(FadeCompleted, this);
    }
}
