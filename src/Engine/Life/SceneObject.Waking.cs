namespace Spindrift.Engine;

/// <summary>Waking, switching on and off, and destruction.</summary>
public sealed partial class SceneObject
{
    [ThreadStatic] static Component? s_waking;

    /// <summary>The component during whose waking the object was made, if any.</summary>
    internal Component? Maker { get; } = s_waking;

    /// <summary>
    /// Switches every component of the tree on or off to match what is active now. If a component
    /// changes the lists meanwhile it begins again and skips those that match already.
    /// </summary>
    internal void Walk(Game game)
    {
        Game = game;
        for (var i = 0; i < _components.Count; i++)
        {
            var c = _components[i];
            Refresh(c);
            if (i >= _components.Count || _components[i] != c) i = -1;
        }
        for (var i = 0; i < _children.Count; i++)
        {
            var child = _children[i];
            child.Walk(game);
            if (i >= _children.Count || _children[i] != child) i = -1;
        }
    }

    internal void Refresh(Component c)
    {
        if (c.IsWaking) return;                 // the end of its wake settles the rest
        var game = Game!;
        game.MainThread.Check();
        var active = Active && !c.IsEnding;
        if (active && !c.IsAwake)
        {
            c.IsAwake = c.IsWaking = true;
            c.Hooks = HooksOf.Type(c.GetType());
            (var outer, s_waking) = (s_waking, c);
            Game.Guard(c, static c => c.Wake());
            s_waking = outer;
            c.IsWaking = false;
            active = Active && !IsLeaving(c); // a component that destroys itself while waking is neither enabled nor started
        }
        var on = active && c.Enabled;
        if (on != c.IsOn) Switch(c, game, on);
        if (!active && c.HasRoutines) game.Routines.StopAll(c);
    }

    static void Switch(Component c, Game game, bool on)
    {
        c.IsOn = on;
        game.Hover.IsStale = true;
        if (on)
        {
            game.Join(c);
            if ((c.Hooks & Hooks.LeftView) != 0) game.Sight.Add(c);
            if (c is Drawable shown) game.View.Show(shown);
            Game.Guard(c, static c => c.Enable());
        }
        else
        {
            if (c is Drawable hidden) game.View.Hide(hidden);
            if ((c.Hooks & Hooks.LeftView) != 0) game.Sight.Remove(c);
            Game.Guard(c, static c => c.Disable());
        }
        if (c.Followers != null) Game.Guard(c, static c => Followers.Switch(c));
    }

    bool IsLeaving(Component c)
    {
        if (c.IsDoomed || c.IsEnding) return true;
        for (var o = this; o != null; o = o.Parent)
            if (o.IsDoomed) return true;
        return false;
    }

    /// <summary>Destroys the tree and removes it from its parent. Everything is disabled first, then destroyed, children first.</summary>
    internal void End()
    {
        if (IsEnding) return;
        IsEnding = true;
        if (Game != null) Walk(Game);
        Bury();
    }

    void Bury()
    {
        IsEnding = true;
        // Backwards, since each child removes itself; repeated, since a component may have added another.
        for (var found = true; found;)
        {
            found = false;
            for (var i = _children.Count - 1; i >= 0; i = Math.Min(i, _children.Count) - 1)
            {
                if (_children[i].IsEnding) continue;
                found = true;
                _children[i].Bury();
            }
        }
        for (var i = 0; i < _components.Count; i++) End(_components[i]);
        IsDestroyed = true;
        Parent?._children.Remove(this);
        Parent?.Box?.ContentChanged();
    }

    static void End(Component c)
    {
        if (c.IsEnding) return;
        c.IsEnding = true;
        var game = c.Object.Game;
        if (c.IsAwake)
        {
            c.Object.Refresh(c);
            Game.Guard(c, static c => c.Destroyed());
        }
        c.IsDestroyed = true;
        game?.Forget();
    }

    internal void Remove(Component c)
    {
        End(c);
        _components.Remove(c);
        Forget(c);
    }
}
