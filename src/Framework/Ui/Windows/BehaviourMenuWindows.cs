namespace Spindrift.Framework;

/// <summary>
/// Makes a window and hands it over, now or later; null when there is none. A window that was handed over before may come again.
/// </summary>
public delegate void WindowFactory(int index, Action<UIDisplayWindow?> built);

/// <summary>
/// The windows of a scene. Its object is where they live. Most are asked for by their class, <see cref="Show{T}"/>, and need no entry;
/// those that a run asks for by number are entered by their feature: <c>windows[BehaviourWindows.Revive] = () => new ReviveWindow()</c>.
/// </summary>
public sealed class BehaviourMenuWindows : Component
{
    sealed class Shared
    {
        public BehaviourMenuWindows? Current;
    }

    readonly SortedDictionary<int, WindowFactory> _factories = [];
    readonly Dictionary<Type, int> _byClass = [];
    readonly List<UIDisplayWindow> _queue = [];
    UIDisplayWindow? _queued;

    /// <summary>Those of the scene that is shown.</summary>
    public static BehaviourMenuWindows? Current => Game.Shared<Shared>().Current.Live();

    /// <summary>A window that is built when it is first shown, and kept.</summary>
    public Func<UIDisplayWindow?> this[int index]
    {
        set
        {
            if (!_factories.TryAdd(index, Kept(value))) throw new InvalidOperationException($"There is a window {index} already");
        }
    }

    /// <summary>Shows the scene's one window of that class, which is built the first time.</summary>
    public static void Show<T>() where T : UIDisplayWindow, new()
    {
        var windows = Current ?? throw new InvalidOperationException($"This scene has no windows, so {typeof(T).Name} cannot be shown");
        if (!windows._byClass.TryGetValue(typeof(T), out var index))
            windows._byClass[typeof(T)] = index = windows.AddFactory(Kept(static () => new T()));
        windows.ShowWindow(index);
    }

    /// <summary>Answers the index under which the factory's window can be shown.</summary>
    public int AddFactory(WindowFactory factory)
    {
        var index = _factories.Count == 0 ? 0 : _factories.Keys.Last() + 1;
        _factories[index] = factory;
        return index;
    }

    public void ShowWindow(int index)
    {
        if (_factories.TryGetValue(index, out var factory)) factory(index, window => Show(window, index));
        else Log.Warning($"There is no window {index}", this);
    }

    protected override void Wake() => Game.Shared<Shared>().Current = this;

    /// <summary>Lets the next one out of the queue once the one before has closed.</summary>
    internal void Closed(UIDisplayWindow window)
    {
        if (window != _queued) return;
        _queued = null;
        if (_queue.Count == 0 || !IsOn) return;
        _queued = _queue[0];
        _queue.RemoveAt(0);
        _queued.ShowWindow();
    }

    static WindowFactory Kept(Func<UIDisplayWindow?> make)
    {
        UIDisplayWindow? kept = null;
        return (_, built) => built(kept = kept.Live() ?? make());
    }

    void Show(UIDisplayWindow? window, int index)
    {
        if (!Life.Alive(window) || IsDestroyed) return;
        if (window.Object is null) Object.Add(new SceneObject(window.GetType().Name, Box.Fill(), active: false) { window });
        window.Initialization(this, index);
        if (!window.UsesQueue)
        {
            window.ShowWindow();
        }
        else if (_queued is null)
        {
            _queued = window;
            window.ShowWindow();
        }
        else if (_queued != window && !_queue.Contains(window))
        {
            _queue.Add(window);
        }
    }
}
