using System.Numerics;

namespace Spindrift.Tools;

/// <summary>What a player finds on the screen of the running game at this moment.</summary>
public static class Eyes
{
    /// <summary>Where something is tried, in shares of its size: the middle, then further out, since it may be partly covered.</summary>
    static readonly Vector2[] s_spots =
    [
        .. from y in (float[])[0.5f, 0.25f, 0.75f, 0.04f, 0.96f]
           from x in (float[])[0.5f, 0.25f, 0.75f, 0.04f, 0.96f]
           select new Vector2(x, y),
    ];

    /// <summary>Whatever handles touches, is usable, and is the one that the engine would hand a touch to.</summary>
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

    /// <summary>All that is written and not faded out.</summary>
    public static IEnumerable<string> Texts() => Find.All<Label>().Where(IsSeen).Select(static label => label.Text);

    static Vector2? Reach(Component handler)
    {
        foreach (var at in Spots(handler.Object))
        {
            var receiver = handler switch
            {
                IDragHandler => Pointers.Receiver<IDragHandler>(at),
                IClickHandler => Pointers.Receiver<IClickHandler>(at),
                _ => Pointers.Receiver<IPressHandler>(at),
            };
            if (receiver == handler.Object) return at;
        }
        return null;
    }

    static IEnumerable<Vector2> Spots(SceneObject o)
    {
        var screen = new Rect(0, 0, Screen.Width, Screen.Height);
        if (o.Box is null) return o.AllBelow<Collider>(inactive: false).SelectMany(InWorld).Where(screen.Contains);
        // What lies below a handler takes touches for it, also outside of its own box.
        var solids = o.AllBelow<Drawable>(inactive: false).Where(static part => part.TakesTouches).Select(static part => part.Object);
        return solids.Prepend(o).Distinct().Select(part => part.Box?.OnScreen.Cut(screen) ?? default)
            .Where(static area => area.Width > 0 && area.Height > 0)
            .SelectMany(static area => s_spots.Select(spot => area.Min + area.Size * spot));
    }

    static IEnumerable<Vector2> InWorld(Collider collider)
    {
        var middle = Vector3.Transform(new Vector3(collider is BoxCollider box ? box.Offset : default, 0), collider.Object.World);
        return Camera.All.Select(camera => camera.WorldToScreen(middle)).Select(static at => new Vector2(at.X, at.Y));
    }

    static bool IsSeen(Label label)
    {
        for (var o = label.Object; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { Enabled: true, Alpha: <= 0 }) return false;
        return label.IsOn;
    }
}
