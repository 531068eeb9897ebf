namespace Spindrift.Lobby;

/// <summary>A bubble that can point at any object. Any tap hides it.</summary>
public sealed class SimpleMessageBlob : HintBubble
{
    double _shownAt;

    public SimpleMessageBlob() => AutoHideSeconds = 2;

    /// <summary>Seconds after it has appeared during which taps do not hide it.</summary>
    public float TapLockSeconds { get; init; }

    public void Show(SceneObject? anchor, string text, float? seconds = null)
    {
        var (box, parent) = (Object.Box!, Object.Parent!.Box!);
        if (anchor?.Box is not { } target || parent.FromScreen(target.OnScreen.Centre) is not { } place) return;
        (box.SizeDelta, box.Place) = (target.Size, place - parent.Rect.Centre);
        _shownAt = Time.UnscaledNow;
        Show(text, seconds);
    }

    protected override bool IsHiddenBy(System.Numerics.Vector2 tap) => Time.UnscaledNow > _shownAt + TapLockSeconds;
}
