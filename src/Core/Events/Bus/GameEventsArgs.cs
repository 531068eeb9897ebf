namespace Spindrift.Core;

/// <summary>The arguments of an event: named values of any type, and the sender.</summary>
public class GameEventsArgs
{
    Dictionary<string, object?>? _args;

    // The texts given by the sender, not copied. Values that are set later win over these.
    readonly IReadOnlyDictionary<string, string>? _texts;

    public GameEventsArgs(object? sender = null) => Sender = sender;

    /// <summary>Uses the texts without a copy, for events that come with every hit. They must not be changed afterwards.</summary>
    public GameEventsArgs(object? sender, IReadOnlyDictionary<string, string> texts) => (Sender, _texts) = (sender, texts);

    public GameEventsArgs(GameEventsArgs? source)
    {
        (Sender, _texts) = (source?.Sender, source?._texts);
        if (source?._args is { } args) _args = new Dictionary<string, object?>(args);
    }

    public object? Sender { get; }

    /// <summary>Whether all observers have been called.</summary>
    public bool Sended { get; private set; }

    /// <summary>A copy of all values.</summary>
    public Dictionary<string, object?> args
    {
        get
        {
            Dictionary<string, object?> all = _args is null ? [] : new(_args);
            foreach (var (key, text) in _texts ?? Enumerable.Empty<KeyValuePair<string, string>>()) all.TryAdd(key, text);
            return all;
        }
    }

    /// <summary>Whether no value has been set.</summary>
    public bool IsUntouched => _args is null;

    public void SetArg(string key, object? value) => (_args ??= [])[key] = value;

    public object? GetArg(string key) =>
        _args != null && _args.TryGetValue(key, out var value) ? value : _texts?.GetValueOrDefault(key);

    public void MarkAsSended() => Sended = true;

    /// <summary>Allows these arguments to be sent again.</summary>
    public void Reuse() => Sended = false;
}
