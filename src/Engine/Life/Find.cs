namespace Spindrift.Engine;

/// <summary>
/// Searches everything alive in the running game. Inactive objects do not count; those to be destroyed at the end of this frame do.
/// </summary>
public static class Find
{
    static SceneObject Root => Game.Current.Root;

    /// <summary>The first component of a type, base type or interface, depth first.</summary>
    public static T? First<T>() where T : class => Root.GetBelow<T>(inactive: false);

    public static List<T> All<T>() where T : class => Root.AllBelow<T>(inactive: false);

    /// <summary>Every component of a type that is known only at run time.</summary>
    public static List<Component> All(Type type)
    {
        var found = All<Component>();
        found.RemoveAll(c => !type.IsInstanceOfType(c));
        return found;
    }

    public static SceneObject? Tagged(string tag) => Root.FirstActive(tag, static (o, tag) => o.Tag == tag);

    public static SceneObject? Named(string name) => Root.FirstActive(name, static (o, name) => o.Name == name);
}
