namespace Spindrift.Engine;

/// <summary>Finds components and children.</summary>
public sealed partial class SceneObject
{
    public T? Get<T>() where T : class
    {
        for (var i = 0; i < _components.Count; i++)
            if (_components[i] is T found && !_components[i].IsDestroyed) return found;
        return null;
    }

    /// <summary>The first component of a type that is known only at run time.</summary>
    public Component? Get(Type type)
    {
        for (var i = 0; i < _components.Count; i++)
            if (type.IsInstanceOfType(_components[i]) && !_components[i].IsDestroyed) return _components[i];
        return null;
    }

    /// <summary>The first such component on this object or the nearest ancestor that has one.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first such component on this object or below, depth first.</summary>
    public T? GetBelow<T>(bool inactive) where T : class
    {
        if (!inactive && !_active) return null;
        if (Get<T>() is { } found) return found;
        for (var i = 0; i < _children.Count; i++)
            if (_children[i].GetBelow<T>(inactive) is { } below) return below;
        return null;
    }

    public List<T> AllBelow<T>(bool inactive) where T : class
    {
        var found = new List<T>();
        AllBelow(found, inactive);
        return found;
    }

    public void AllBelow<T>(List<T> found, bool inactive) where T : class
    {
        if (!inactive && !_active) return;
        for (var i = 0; i < _components.Count; i++)
            if (_components[i] is T hit && !_components[i].IsDestroyed) found.Add(hit);
        for (var i = 0; i < _children.Count; i++) _children[i].AllBelow(found, inactive);
    }

    /// <summary>The first active object that matches, this one or below, depth first.</summary>
    internal SceneObject? FirstActive<T>(T asked, Func<SceneObject, T, bool> fits)
    {
        if (!_active) return null;
        if (fits(this, asked)) return this;
        for (var i = 0; i < _children.Count; i++)
            if (_children[i].FirstActive(asked, fits) is { } found) return found;
        return null;
    }

    /// <summary>A child by its path, such as "Left/Benefits", even if inactive.</summary>
    public SceneObject? Find(string path)
    {
        var o = this;
        foreach (var part in path.Split('/'))
        {
            o = o._children.Find(c => c.Name == part);
            if (o is null) return null;
        }
        return o;
    }

    /// <summary>The first object of that name anywhere below, even if inactive.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (var child in _children)
            if (child.Name == name) return child;
        foreach (var child in _children)
            if (child.FindBelow(name) is { } found) return found;
        return null;
    }
}
