namespace Spindrift.Engine;

/// <summary>Components that drawing and layout need in every frame, kept to avoid a search.</summary>
public sealed partial class SceneObject
{
    /// <summary>The object's drawable components, in order.</summary>
    internal List<Drawable> Drawables { get; } = [];

    internal List<SceneObject> ChildList => _children;

    internal CanvasGroup? Group { get; private set; }

    internal Canvas? Canvas { get; private set; }

    internal Mask? Mask { get; private set; }

    internal MeshEffect? Effect { get; private set; }

    /// <summary>Drawn lighter, with all that lies below it on its canvas: the mouse is there.</summary>
    internal bool IsLit;

    /// <summary>The newest of the tweens that move this object or its components; each refers to the next.</summary>
    internal Tween? FirstTween;

    void Note(Component c)
    {
        if (c is Drawable drawable) Drawables.Add(drawable);
        else if (c is CanvasGroup group) Group ??= group;
        else if (c is Canvas canvas) Canvas ??= canvas;
        else if (c is Mask mask) Mask ??= mask;
        else if (c is MeshEffect effect) Effect ??= effect;
        if (Box is null) return;
        if (c is Arrangement arrangement) Box.Arrangement = arrangement;
        else if (c is IContent content) Box.Content ??= content;
        Box.ContentChanged();
    }

    void Forget(Component c)
    {
        if (c is Drawable drawable) Drawables.Remove(drawable);
        if (Group == c) Group = Get<CanvasGroup>();
        if (Canvas == c) Canvas = Get<Canvas>();
        if (Mask == c) Mask = Get<Mask>();
        if (Effect == c) Effect = Get<MeshEffect>();
        if (Box is null) return;
        if (Box.Arrangement == c) Box.Arrangement = Get<Arrangement>();
        if (Box.Content == c) Box.Content = Get<IContent>();
        Box.ContentChanged();
    }
}
