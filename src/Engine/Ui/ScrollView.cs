using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Shows a part of something larger, which the player moves with a finger or the wheel. The content
/// hangs from the top left corner of the view and is cut at its edges.
/// </summary>
public sealed partial class ScrollView : Mask, IDragHandler, IWheelHandler
{
    public required SceneObject Content;

    public bool IsVertical = true, IsHorizontal;

    /// <summary>Whether the content can be pulled beyond its ends and comes back.</summary>
    public bool IsElastic = true;

    /// <summary>Whether it rolls on when released.</summary>
    public bool Rolls = true;

    /// <summary>Called whenever the content has moved.</summary>
    public Action? Moved;

    /// <summary>How far the content has been moved left and up, in canvas units; 0 shows its beginning.</summary>
    public Vector2 Offset
    {
        get => Scrolled(new(-Content.Box!.Place.X, Content.Box.Place.Y));
        set
        {
            var box = Content.Box!;
            var place = new Vector2(IsHorizontal ? -value.X : box.Place.X, IsVertical ? value.Y : box.Place.Y);
            if (place == box.Place) return;
            box.Place = place;
            if (_isByHand) LastScrolled = Time.UnscaledNow;
            Events.Tell(Moved);
        }
    }

    /// <summary>The offset that shows the end of the content.</summary>
    public Vector2 Furthest => Scrolled(Vector2.Max(Vector2.Zero, Content.Box!.Size - Object.Box!.Size));

    /// <summary>The position from 0 to 1, from left to right and from bottom to top: (0, 1) shows the beginning.</summary>
    public Vector2 Normalised
    {
        get
        {
            var (offset, furthest) = (Offset, Furthest);
            return new Vector2(furthest.X > 0 ? offset.X / furthest.X : 0, furthest.Y > 0 ? 1 - offset.Y / furthest.Y : 1);
        }
        set
        {
            Stop();
            Offset = Furthest * new Vector2(value.X, 1 - value.Y);
        }
    }

    /// <summary>Brings something inside the content to the middle of the view, as far as the ends allow.</summary>
    public void ScrollTo(SceneObject row, float seconds = 0)
    {
        var (view, there) = (Object.Box!, row.Box!);
        if (view.FromScreen(there.ToScreen(there.Rect.Centre)) is not { } middle) return;
        var off = middle - view.Rect.Centre;
        GlideTo(Offset + new Vector2(off.X, -off.Y), seconds);
    }

    /// <summary>Whether all of a row is visible.</summary>
    public bool Shows(SceneObject row)
    {
        var (view, there) = (Object.Box!.OnScreen.Grown(0.5f), row.Box!.OnScreen);
        return row.Active && view.Contains(there);
    }

    // A list that must not scroll at the moment is still cut.
    internal override bool Cuts => IsAwake;

    protected internal override void Wake()
    {
        if (Content.Box is not { } box) throw new InvalidOperationException($"The content of {Object.Name} has no box");
        // The content's given place is where the list begins, whatever its anchors were.
        if (IsVertical) (box.AnchorMin, box.AnchorMax, box.Pivot) = (new(box.AnchorMin.X, 1), new(box.AnchorMax.X, 1), new(box.Pivot.X, 1));
        if (IsHorizontal) (box.AnchorMin, box.AnchorMax, box.Pivot) = (new(0, box.AnchorMin.Y), new(0, box.AnchorMax.Y), new(0, box.Pivot.Y));
        box.Place = new Vector2(IsHorizontal ? 0 : box.Place.X, IsVertical ? 0 : box.Place.Y);
    }

    /// <summary>The vector without directions in which it does not scroll.</summary>
    Vector2 Scrolled(Vector2 v) => new(IsHorizontal ? v.X : 0, IsVertical ? v.Y : 0);
}
