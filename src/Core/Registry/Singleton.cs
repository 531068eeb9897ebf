using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Base of components that exist once. If there are several, the last one that woke counts.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    sealed class State
    {
        public T? Instance;
        public bool IsQuitting;
    }

    static State Known => Game.Shared<State>();

    /// <summary>Whether an instance on an <see cref="Immortal"/> object has been destroyed. From then on there is no instance.</summary>
    public static bool applicationIsQuitting
    {
        get => Known.IsQuitting;
        set => Known.IsQuitting = value;
    }

    public static bool HasInstance => Life.Alive(Known.Instance);

    /// <summary>The instance, found in the scene or made when needed; null when the game ends.</summary>
    public static T? Instance
    {
        get
        {
            var known = Known;
            if (known.IsQuitting) return null;
            if (Life.Alive(known.Instance)) return known.Instance;
            if (Game.Current.IsQuitting) return null;
            return known.Instance = Find.First<T>() ?? Make();
        }
    }

    protected override void Wake() => Known.Instance = (T)this;

    protected override void Destroyed()
    {
        if (Object.Get<Immortal>() != null) applicationIsQuitting = true;
    }

    static T Make()
    {
        var made = new T();
        Game.Current.Root.Add(new SceneObject($"(singleton) {typeof(T).FullName}") { made });
        return made;
    }
}
