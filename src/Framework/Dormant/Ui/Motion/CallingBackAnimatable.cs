namespace Spindrift.Dormant;

/// <summary>Plays one thing at a time, and keeps one callback for each name. Each is called once at most.</summary>
public abstract class CallingBackAnimatable : AbstractAnimatableBehaviour
{
    /// <summary>That of the default animation, and the only one of those that do not tell names apart.</summary>
    protected const string NoName = "";

    readonly Dictionary<string, Action> _callbacks = [];

    public sealed override bool IsAnimationRunned => IsRunning;

    protected bool IsRunning { get; set; }

    protected virtual bool TellsNamesApart => false;

    /// <summary>Takes the place of one that still waits.</summary>
    public sealed override void AddAnimationCallback(Action callback, string animationName)
    {
        if (callback != null) _callbacks[TellsNamesApart ? animationName ?? NoName : NoName] = callback;
    }

    /// <summary>False when nobody waits for that name.</summary>
    protected bool Answer(string? name = NoName)
    {
        if (!_callbacks.Remove(name ?? NoName, out var callback)) return false;
        Events.Tell(callback);
        return true;
    }

    /// <summary>The default one first. What they register meanwhile waits for the next end.</summary>
    protected void AnswerAll()
    {
        Action[] waiting = [.. _callbacks.OrderBy(static entry => entry.Key != NoName).Select(static entry => entry.Value)];
        _callbacks.Clear();
        foreach (var callback in waiting) Events.Tell(callback);
    }
}
