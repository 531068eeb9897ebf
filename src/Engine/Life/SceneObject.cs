using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Spindrift.Engine;

/// <summary>
/// A node of the scene: a place, components and children. A tree built with <c>new</c> sleeps until
/// it is added to an object of a running game, which wakes it.
/// </summary>
public sealed partial class SceneObject : EngineObject, IEnumerable<SceneObject>
{
    readonly List<Component> _components = [];
    readonly List<SceneObject> _children = [];
    bool _active;

    public SceneObject(
        string name = "", Box? box = null, Vector3 at = default, float scale = 1, float angle = 0,
        string? tag = null, int layer = 0, bool active = true)
    {
        Name = name;
        Tag = tag;
        Layer = layer;
        _active = active;
        _position = at;
        _scale = new Vector3(scale);
        if (angle != 0) Angle = angle;
        if (box != null) Box = box;
    }

    public string Name { get; set; }

    public string? Tag { get; set; }

    /// <summary>A number from 0 to 31, by which cameras choose what they draw.</summary>
    public int Layer { get; set; }

    /// <summary>The game this object lives in, or null while it sleeps outside of one.</summary>
    public Game? Game { get; private set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>Whether it stays, with everything below it, when another scene is loaded.</summary>
    public bool OutlivesScenes { get; set; }

    /// <summary>The object's own switch. See <see cref="Active"/>.</summary>
    public bool ActiveSelf
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            Parent?.Box?.ContentChanged();
            if (Game != null && (Parent is null || Parent.Active)) Walk(Game);
        }
    }

    /// <summary>Whether the object and all its ancestors are switched on.</summary>
    public bool Active
    {
        get
        {
            if (Game is null) return false;
            var o = this;
            while (o._active && !o.IsEnding)
            {
                if (o.Parent is null) return o == Game.Root;
                o = o.Parent;
            }
            return false;
        }
    }

    /// <summary>The outermost object of its tree: the one directly below the scene, or the scene itself.</summary>
    public SceneObject Top
    {
        get
        {
            var o = this;
            while (o.Parent is { } parent && parent != Game?.Root && parent != Game?.Scenes.Root) o = parent;
            return o;
        }
    }

    public void Add(Component component)
    {
        if (component.Object is { } owner) throw new InvalidOperationException($"{component.GetType().Name} is part of {owner.Name} already");
        component.Object = this;
        _components.Add(component);
        Note(component);
        if (Game != null) Refresh(component);
    }

    /// <summary>Puts a tree under this object, keeping its local placement.</summary>
    public void Add(SceneObject child) => child.SetParent(this, keepWorldPlace: false);

    /// <summary>Adds several at once, so that a list of rows can stand in an initialiser.</summary>
    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children) Add(child);
    }

    /// <summary>Takes <c>Add([a, b])</c>, which would otherwise make one more object around them.</summary>
    [OverloadResolutionPriority(1)]
    public void Add(ReadOnlySpan<SceneObject> children)
    {
        foreach (var child in children) Add(child);
    }

    public T AddNew<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    /// <summary>Moves the object below another. With null, an object of a running game goes directly below the game's root.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        Game?.MainThread.Check();
        parent ??= Game?.Root;
        if (parent == this || (parent != null && parent.IsBelow(this)))
            throw new InvalidOperationException($"{Name} cannot be put below itself");
        var place = keepWorldPlace ? World : default;
        var before = Parent;
        before?._children.Remove(this);
        Parent = parent;
        parent?._children.Add(this);
        before?.Box?.ContentChanged();
        parent?.Box?.ContentChanged();
        Box?.Changed();
        PlaceChanged();
        if (keepWorldPlace) SetWorld(place);
        if ((parent?.Game ?? Game) is { } game) Walk(game);
    }

    /// <summary>The position among the siblings; later ones are drawn on top. An index past the end means last.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.Box?.ContentChanged();
        }
    }

    public bool IsBelow(SceneObject ancestor)
    {
        for (var o = Parent; o != null; o = o.Parent)
            if (o == ancestor) return true;
        return false;
    }

    public IEnumerator<SceneObject> GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => Name;
}
