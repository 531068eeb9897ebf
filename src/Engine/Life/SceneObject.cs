using System.Collections;
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A node of the scene: a place, components and children. A tree built with <c>new</c> sleeps until it is added
/// to an object of a running game; that call wakes it.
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

    /// <summary>0 to 31; cameras choose what they draw by it.</summary>
    public int Layer { get; set; }

    /// <summary>The game this object lives in, or null while it sleeps outside of one.</summary>
    public Game? Game { get; private set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>Stays when another scene is loaded. Holds for the whole tree of a root object.</summary>
    public bool OutlivesScenes { get; set; }

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            if (Game != null && (Parent is null || Parent.Active)) Walk(Game);
        }
    }

    /// <summary>Its own switch and every ancestor's.</summary>
    public bool Active
    {
        get
        {
            if (Game is null || IsDestroyed) return false;
            for (var o = this; o != null; o = o.Parent)
                if (!o._active) return false;
            return true;
        }
    }

    public void Add(Component component)
    {
        component.Object = this;
        _components.Add(component);
        if (component is Drawable drawable) _drawables.Add(drawable);
        if (Game != null) Refresh(component);
    }

    /// <summary>Puts a tree under this object, keeping its local placement.</summary>
    public void Add(SceneObject child) => child.SetParent(this, keepWorldPlace: false);

    /// <summary>Adds several at once, so that a list of rows can stand in an initialiser.</summary>
    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children) Add(child);
    }

    public T AddNew<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == this || (parent != null && parent.IsBelow(this)))
            throw new InvalidOperationException($"{Name} cannot be put below itself");
        var place = keepWorldPlace ? World : default;
        Parent?._children.Remove(this);
        Parent = parent;
        parent?._children.Add(this);
        if (keepWorldPlace) SetWorld(place);
        PlaceChanged();
        if (parent?.Game is { } game) Walk(game);
        else if (Game != null) Walk(Game);
    }

    /// <summary>Place among the siblings; later ones are drawn on top. An index past the end means last.</summary>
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

    /// <summary>Asks for the object to go at the end of this frame; until then it works on.</summary>
    public void Destroy() => Game?.Destroy(this);

    public IEnumerator<SceneObject> GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => Name;

    /// <summary>Brings every component of the tree in line with what is active now. Hooks may add and remove while it runs.</summary>
    internal void Walk(Game game)
    {
        Game = game;
        for (var i = 0; i < _components.Count; i++) Refresh(_components[i]);
        for (var i = 0; i < _children.Count; i++) _children[i].Walk(game);
    }

    internal void Refresh(Component c)
    {
        var game = Game!;
        var active = Active && !c.IsDestroyed;
        if (active && !c.IsAwake)
        {
            c.IsAwake = true;
            c.Hooks = HooksOf.Type(c.GetType());
            game.Guard(c, static c => c.Wake());
            active = Active && !IsLeaving(c);   // what dooms itself while waking is neither enabled nor started
        }
        var on = active && c.Enabled;
        if (on == c.IsOn) return;
        if (on) TurnOn(c, game);
        else TurnOff(c, game);
    }

    static void TurnOn(Component c, Game game)
    {
        c.IsOn = true;
        game.Join(c);
        if (c is Drawable drawable) game.View.Show(drawable);
        game.Guard(c, static c => c.Enable());
    }

    static void TurnOff(Component c, Game game)
    {
        c.IsOn = false;
        if (c is Drawable drawable) game.View.Hide(drawable);
        game.Guard(c, static c => c.Disable());
    }

    bool IsLeaving(Component c)
    {
        if (c.IsDoomed || c.IsDestroyed) return true;
        for (var o = this; o != null; o = o.Parent)
            if (o.IsDoomed) return true;
        return false;
    }

    /// <summary>Ends the tree, children first, and takes it out of its parent.</summary>
    internal void End()
    {
        if (IsDestroyed) return;
        for (var i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count) _children[i].End();
        for (var i = 0; i < _components.Count; i++) End(_components[i]);
        IsDestroyed = true;
        Parent?._children.Remove(this);
        Parent?.Box?.ContentChanged();
    }

    void End(Component c)
    {
        if (c.IsDestroyed) return;
        if (c.IsOn) TurnOff(c, Game!);
        if (c.IsAwake) Game!.Guard(c, static c => c.Destroyed());
        c.IsDestroyed = true;
    }

    internal void Remove(Component c)
    {
        End(c);
        _components.Remove(c);
        if (c is Drawable drawable) _drawables.Remove(drawable);
    }
}
