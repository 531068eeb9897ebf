namespace Spindrift.Framework;

/// <summary>A request for a popup, which gets exactly one result.</summary>
sealed class PopupRequest(string name, Action<Popup>? opened, Action<Popup?>? closed, Action<string>? aborted)
{
    bool _isAnswered;

    internal string Name => name;

    internal string? Context { get; init; }

    internal bool HidesPrevious { get; init; } = true;

    /// <summary>Whether to darken the background while the popup is created.</summary>
    internal bool WantsDark;

    /// <summary>Lets the caller fill the popup. Returns false if that failed.</summary>
    internal bool Open(Popup popup)
    {
        try
        {
            opened?.Invoke(popup);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, popup);
            return false;
        }
    }

    internal void Close(Popup? popup)
    {
        if (Answers()) Events.Tell(closed, popup);
    }

    internal void Abort(string reason)
    {
        if (aborted is null) Close(null);
        else if (Answers()) Events.Tell(aborted, reason);
    }

    bool Answers() => !_isAnswered && (_isAnswered = true);
}
