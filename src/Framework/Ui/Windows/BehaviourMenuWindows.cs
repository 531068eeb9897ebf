namespace Spindrift.Framework;

/// <summary>Creates a window and passes it on, now or later; null if there is none. The same window may be returned again.</summary>
public delegate void WindowFactory(int index, Action<UIDisplayWindow?> built);

/// <summary>
/// Creates and shows the windows of a scene, as children of its object. Most are shown by class with <see cref="Show{T}"/> and need no
/// registration. Windows that a run opens by number are registered by their feature: <c>windows[BehaviourWindows.Revive] = () => new
/// ReviveWindow()</c>.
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

    /// <summary>The windows of the current scene.</summary>
    public static BehaviourMenuWindows? Current => Game.Shared<Shared>().Current.Live();

    /// <summary>Registers a window, which is created when first shown, and kept.</summary>
    public Func<UIDisplayWindow?> this[int index]
    {
        set
        {
            if (!_factories.TryAdd(index, Kept(value))) throw new InvalidOperationException($"There is a window {index} already");
        }
    }

    /// <summary>Shows the scene's window of this class, and creates it at the first call.</summary>
    public static void Show<T>() where T : UIDisplayWindow, new()
    {
        var windows = Current ?? throw new InvalidOperationException($"This scene has no windows, so {typeof(T).Name} cannot be shown");
        if (!windows._byClass.TryGetValue(typeof(T), out var index))
            windows._byClass[typeof(T)] = index = windows.AddFactory(Kept(static () => new T()));
        windows.ShowWindow(index);
    }

    /// <summary>Adds a factory, and returns the index for showing its window.</summary>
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

    /// <summary>Shows the next window of the queue after one has closed.</summary>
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
