using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>The name under which players see an object that they can change.</summary>
public interface INameProvider
{
    string Name { get; }
}

public sealed class ReadOnlyNameProvider(string nameToProvide) : INameProvider
{
    public string Name => nameToProvide;
}

public sealed class CustomNameProvider : Component, INameProvider
{
    public string customName = "";

    public string Name => customName;
}

public sealed class SceneNodeNameProvider : Component, INameProvider
{
    public string Name => Object.Name;
}

/// <summary>Names an object by its path from an ancestor, or from the top of its tree, as it was when it woke.</summary>
public sealed class HierarchyNameProvider : Component, INameProvider
{
    /// <summary>The ancestor where the path begins.</summary>
    public SceneObject? parent;

    public string Name { get; private set; } = "";

    protected override void Wake()
    {
        Name = Object.Name;
        var top = Object.Top;
        for (var o = Object; o != parent && o != top; Name = $"{o.Name}/{Name}") o = o.Parent!;
    }
}
