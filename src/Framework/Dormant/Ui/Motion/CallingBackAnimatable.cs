namespace Spindrift.Dormant;

/// <summary>Base of behaviours that play one animation at a time and keep one callback per name, each called once at most.</summary>
public abstract class CallingBackAnimatable : AbstractAnimatableBehaviour
{
    /// <summary>The name of the default animation, used for all by behaviours that do not distinguish names.</summary>
    protected const string NoName = "";

    readonly Dictionary<string, Action> _callbacks = [];

    public sealed override bool IsAnimationRunned => IsRunning;

    protected bool IsRunning { get; set; }

    protected virtual bool TellsNamesApart => false;

    /// <summary>Sets the callback for a name, replacing one that is waiting.</summary>
    public sealed override void AddAnimationCallback(Action callback, string animationName)
    {
        if (callback != null) _callbacks[TellsNamesApart ? animationName ?? NoName : NoName] = callback;
    }

    /// <summary>Calls the callback of a name; false if there is none.</summary>
    protected bool Answer(string? name = NoName)
    {
        if (!_callbacks.Remove(name ?? NoName, out var callback)) return false;
        Events.Tell(callback);
        return true;
    }

    /// <summary>Calls all callbacks, the default one first. Those added meanwhile wait for the next end.</summary>
    protected void AnswerAll()
    {
        Action[] waiting = [.. _callbacks.OrderBy(static entry => entry.Key != NoName).Select(static entry => entry.Value)];
        _callbacks.Clear();
        foreach (var callback in waiting) Events.Tell(callback);
    }
}
