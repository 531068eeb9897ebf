namespace Spindrift.Core;

/// <summary>What an event brings along: named values of any type, and who sent it.</summary>
public class GameEventsArgs
{
    Dictionary<string, object?>? _args;

    /// <summary>What it was made of, shared with the sender. Values that are set later count before these.</summary>
    readonly IReadOnlyDictionary<string, string>? _texts;

    public GameEventsArgs(object? sender = null) => Sender = sender;

    /// <summary>Takes the texts without a copy, for events that come with every hit. Nobody may change them afterwards.</summary>
    public GameEventsArgs(object? sender, IReadOnlyDictionary<string, string> texts) => (Sender, _texts) = (sender, texts);

    public GameEventsArgs(GameEventsArgs? source)
    {
        (Sender, _texts) = (source?.Sender, source?._texts);
        if (source?._args is { } args) _args = new Dictionary<string, object?>(args);
    }

    public object? Sender { get; }

    /// <summary>Every observer has heard of the event.</summary>
    public bool Sended { get; private set; }

    /// <summary>A copy of the values.</summary>
    public Dictionary<string, object?> args
    {
        get
        {
            Dictionary<string, object?> all = _args is null ? [] : new(_args);
            foreach (var (key, text) in _texts ?? Enumerable.Empty<KeyValuePair<string, string>>()) all.TryAdd(key, text);
            return all;
        }
    }

    /// <summary>Nobody has set a value.</summary>
    public bool IsUntouched => _args is null;

    public void SetArg(string key, object? value) => (_args ??= [])[key] = value;

    public object? GetArg(string key) =>
        _args != null && _args.TryGetValue(key, out var value) ? value : _texts?.GetValueOrDefault(key);

    public void MarkAsSended() => Sended = true;

    /// <summary>Makes it ready to be sent again.</summary>
    public void Reuse() => Sended = false;
}
