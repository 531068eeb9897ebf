namespace Spindrift.Framework;

/// <summary>The named root of a main scene. Only one of the loaded scenes is active.</summary>
public sealed class SceneContext : Component
{
    sealed class Shared
    {
        public readonly List<SceneContext> All = [];
        public string? Awaited;
        public Action<string>? Added, Removed;
    }

    public required string contextName;

    public static event Action<string> OnContextAdded
    {
        add => Known.Added += value;
        remove => Known.Added -= value;
    }

    public static event Action<string> OnContextRemoved
    {
        add => Known.Removed += value;
        remove => Known.Removed -= value;
    }

    /// <summary>The names of all existing contexts, active or not.</summary>
    public static IEnumerable<string> Names => Known.All.Select(static context => context.contextName);

    static Shared Known => Game.Shared<Shared>();

    /// <summary>Activates a context and deactivates all others. One that does not exist yet is activated when it is created.</summary>
    public static void SetActiveContext(string name)
    {
        var known = Known;
        known.Awaited = name;
        foreach (var context in known.All.ToArray())
            if (context.contextName != name) context.Object.ActiveSelf = false;
        if (known.All.Find(context => context.contextName == name) is not { } wanted) return;
        known.Awaited = null;
        wanted.Object.ActiveSelf = true;
    }

    protected override void Wake()
    {
        Known.All.Add(this);
        Events.Tell(Known.Added, contextName);
        if (Known.Awaited == contextName) SetActiveContext(contextName);
    }

    protected override void Destroyed()
    {
        if (Known.All.Remove(this)) Events.Tell(Known.Removed, contextName);
    }
}
