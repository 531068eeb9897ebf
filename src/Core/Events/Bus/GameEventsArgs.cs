namespace Spindrift.Core;

/// <summary>What an event brings along: named values of any type, and who sent it.</summary>
public class GameEventsArgs
{
    Dictionary<string, object?>? _args;

    public GameEventsArgs(object? sender = null) => Sender = sender;

    public GameEventsArgs(GameEventsArgs? source)
    {
        Sender = source?.Sender;
        if (source?._args is { } args) _args = new Dictionary<string, object?>(args);
    }

    public object? Sender { get; }

    /// <summary>Every observer has heard of the event.</summary>
    public bool Sended { get; private set; }

    /// <summary>A copy of the values.</summary>
    public Dictionary<string, object?> args => _args is null ? [] : new Dictionary<string, object?>(_args);

    internal bool IsEmpty => _args is null;

    public void SetArg(string key, object? value) => (_args ??= [])[key] = value;

    public object? GetArg(string key) => _args?.GetValueOrDefault(key);

    public void MarkAsSended() => Sended = true;

    /// <summary>Makes it ready to be sent again.</summary>
    public void Reuse() => Sended = false;
}
