namespace Spindrift.Framework;

/// <summary>Somebody's wish for a popup, which is answered once.</summary>
sealed class PopupRequest(string name, Action<Popup>? opened, Action<Popup?>? closed, Action<string>? aborted)
{
    bool _isAnswered;

    internal string Name => name;

    internal string? Context { get; init; }

    internal bool HidesPrevious { get; init; } = true;

    /// <summary>It is dark already while the popup is made.</summary>
    internal bool WantsDark;

    /// <summary>False when the caller failed to fill the popup in.</summary>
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
