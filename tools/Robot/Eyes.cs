using System.Numerics;

namespace Spindrift.Tools;

/// <summary>What a player finds on the screen of the running game at this moment.</summary>
public static class Eyes
{
    /// <summary>
    /// The points at which a touch is tried, as shares of a control's size: the middle, then further out, since it may be partly covered.
    /// </summary>
    static readonly Vector2[] s_spots =
    [
        .. from y in (float[])[0.5f, 0.25f, 0.75f, 0.04f, 0.96f]
           from x in (float[])[0.5f, 0.25f, 0.75f, 0.04f, 0.96f]
           select new Vector2(x, y),
    ];

    /// <summary>All controls that can be used now and would receive a touch.</summary>
    public static List<Target> Targets()
    {
        var targets = new List<Target>();
        foreach (var c in Find.All<Component>())
        {
            if (c is not (IDragHandler or IClickHandler or IPressHandler) || !c.IsOn || c is Control { IsUsable: false }) continue;
            var isDragged = c is IDragHandler;
            if (targets.Exists(known => known.Object == c.Object && known.IsDragged == isDragged)) continue;
            if (Reach(c) is { } at) targets.Add(new Target(c.Object, at, isDragged));
        }
        return targets;
    }

    /// <summary>All texts that are visible.</summary>
    public static IEnumerable<string> Texts() => Find.All<Label>().Where(IsSeen).Select(static label => label.Text);

    /// <summary>Whether any part of the object is visible in the window.</summary>
    public static bool SeesAnyOf(SceneObject o) => o.AllBelow<Drawable>(inactive: false)
        .Exists(static part => IsSeen(part) && (part.Object.Box is null || Area(part.Object) is { Width: > 0, Height: > 0 }));

    static Rect Window => new(0, 0, Screen.Width, Screen.Height);

    static Vector2? Reach(Component handler)
    {
        var o = handler.Object;
        if (o.Box is null)
        {
            return o.AllBelow<Collider>(inactive: false).SelectMany(InWorld).Where(at => Window.Contains(at) && Gets(handler, at))
                .Cast<Vector2?>().FirstOrDefault();
        }
        if (Reach(handler, o, out var cover) is { } own) return own;
        // Everything below a handler takes touches for it, even outside the handler's own box.
        foreach (var part in o.AllBelow<Drawable>(inactive: false))
        {
            if (!part.TakesTouches || part.Object == o || Holds(cover, Area(part.Object))) continue;
            if (Reach(handler, part.Object, out _) is { } at) return at;
        }
        return null;
    }

    /// <param name="cover">The area of an object found to cover the whole part, so that no other point inside it has to be tried.</param>
    static Vector2? Reach(Component handler, SceneObject part, out Rect cover)
    {
        cover = default;
        if (Area(part) is not { Width: > 0, Height: > 0 } area) return null;
        if (Pointers.Receiver<Component>(area.Centre) is { } top && IsCover(top, handler.Object) && Holds(Area(top), area))
        {
            cover = Area(top);
            return null;
        }
        foreach (var spot in s_spots)
            if (area.Min + area.Size * spot is var at && Gets(handler, at)) return at;
        return null;
    }

    static bool Gets(Component handler, Vector2 at) => handler.Object == handler switch
    {
        IDragHandler => Pointers.Receiver<IDragHandler>(at),
        IClickHandler => Pointers.Receiver<IClickHandler>(at),
        _ => Pointers.Receiver<IPressHandler>(at),
    };

    /// <summary>Whether an object covers the handler: it does not belong to it and has no hole.</summary>
    static bool IsCover(SceneObject top, SceneObject handler)
    {
        for (var o = top; o != null; o = o.Parent)
            if (o == handler || o.Get<ITouchFilter>() != null) return false;
        return true;
    }

    static bool Holds(Rect outer, Rect inner) => outer.Grown(1).Contains(inner);

    /// <summary>The visible area of a part, within the window and its masks.</summary>
    static Rect Area(SceneObject part)
    {
        var area = part.Box?.OnScreen.Cut(Window) ?? default;
        for (var o = part; o != null && o.Get<Canvas>() is not { IsOn: true }; o = o.Parent)
            if (o.Get<Mask>() is { IsOn: true } && o.Box is { } box) area = area.Cut(box.OnScreen);
        return area;
    }

    static IEnumerable<Vector2> InWorld(Collider collider)
    {
        var middle = Vector3.Transform(new Vector3(collider is BoxCollider box ? box.Offset : default, 0), collider.Object.World);
        return Camera.All.Select(camera => camera.WorldToScreen(middle)).Select(static at => new Vector2(at.X, at.Y));
    }

    static bool IsSeen(Drawable part)
    {
        for (var o = part.Object; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { Enabled: true, Alpha: <= 0 }) return false;
        return part.IsOn;
    }
}
