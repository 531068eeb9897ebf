namespace Spindrift.Engine;

/// <summary>
/// Keeps a view in step with what it shows: <c>this.Follow(Show).Language().Value(() => quest.Progress)</c>.
/// The view is refreshed when its component is switched on, at once after an event, and once a frame, before
/// the late updates, for values that have changed. While the component is off nothing is watched.
/// </summary>
public sealed class Follower
{
    readonly Component _owner;
    readonly Action _show;
    readonly List<Watched> _values = [];
    readonly List<(Action<Action> Add, Action<Action> Remove)> _events = [];
    Action? _heard;
    bool _isShowing, _isStale;

    internal Follower(Component owner, Action show) => (_owner, _show, IsFromWake) = (owner, show, owner.IsWaking);

    /// <summary>Whether it was made while its component woke. A copy of the component then makes it again by itself.</summary>
    internal bool IsFromWake { get; }

    internal bool IsOn { get; private set; }

    /// <summary>Whether the game's list of followers to check each frame contains it.</summary>
    internal bool IsListed { get; set; }

    /// <summary>Watches a value, which is read in every frame and so must be cheap. Several values at once are a tuple.</summary>
    public Follower Value<T>(Func<T> read)
    {
        var value = new Watched<T>(read);
        _values.Add(value);
        if (!IsOn) return this;
        value.HasChanged();
        _owner.Game.Followers.Add(this);
        return this;
    }

    /// <summary>Watches any source, given how a listener is added and how it is removed.</summary>
    public Follower Event(Action<Action> add, Action<Action> remove)
    {
        _heard ??= Refresh;
        _events.Add((add, remove));
        if (IsOn) add(_heard);
        return this;
    }

    /// <summary>Watches an event of an object, whatever its arguments: <c>.Event(gift, nameof(gift.Changed))</c>.</summary>
    public Follower Event<T>(T source, string name) where T : class => Event(new NamedEvent(typeof(T), source, name));

    /// <summary>Watches a static event, whatever its arguments.</summary>
    public Follower Event(Type type, string name) => Event(new NamedEvent(type, null, name));

    /// <summary>Refreshes the view if it is on. For changes that the view made itself.</summary>
    public void Refresh()
    {
        if (!IsOn) return;
        _isStale = _isShowing;
        if (_isShowing)
        {
            _owner.Game.Followers.Add(this); // showing has caused news, which waits for the next round so that nothing recurs
            return;
        }
        _isShowing = true;
        try
        {
            foreach (var value in _values) value.HasChanged();
            _show();
        }
        catch (Exception e)
        {
            Log.Exception(e, _owner);
        }
        _isShowing = false;
    }

    internal bool Shows(Action show) => _show == show;

    internal void Switch(bool on)
    {
        if (on == IsOn) return;
        IsOn = on;
        foreach (var (add, remove) in _events) (on ? add : remove)(_heard!);
        if (on && _values.Count > 0) _owner.Game.Followers.Add(this);
        Refresh();
    }

    internal void Ask()
    {
        try
        {
            for (var i = 0; i < _values.Count && !_isStale; i++) _isStale = _values[i].HasChanged();
        }
        catch (Exception e)
        {
            Log.Exception(e, _owner);
        }
        if (_isStale) Refresh();
    }

    Follower Event(NamedEvent named) => Event(named.Add, named.Remove);

    abstract class Watched
    {
        /// <summary>Whether the value has changed since the last call.</summary>
        public abstract bool HasChanged();
    }

    sealed class Watched<T>(Func<T> read) : Watched
    {
        T? _last;

        public override bool HasChanged()
        {
            var now = read();
            if (EqualityComparer<T>.Default.Equals(now, _last)) return false;
            _last = now;
            return true;
        }
    }
}

public static class Following
{
    /// <summary>
    /// Sets the method that refreshes a view. Call it once, in the constructor or in Wake, and name what to follow on the result.
    /// </summary>
    public static Follower Follow(this Component owner, Action show)
    {
        var all = owner.Followers ??= [];
        if (all.Exists(known => known.Shows(show)))
            throw new InvalidOperationException($"{owner.GetType().Name} follows with {show.Method.Name} already: say it once, in Wake");
        var follower = new Follower(owner, show);
        all.Add(follower);
        follower.Switch(owner.IsOn);
        return follower;
    }
}
