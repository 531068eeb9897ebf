using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// Shows the text of a key in the label or part on its object. It is refreshed when switched on and
/// when the language changes. Subclasses decide where texts come from.
/// </summary>
public abstract class TextOfKey : Component
{
    public string key = "";

    public TextLine Line;

    readonly Follower _follower;

    protected TextOfKey() => _follower = this.Follow(Show);

    public string Key { get => key; set => SetKey(value); }

    /// <summary>Writes a text to the label or part.</summary>
    protected virtual string value { set => Object.Write(Line, value); }

    /// <summary>The key that is used while none is set.</summary>
    protected virtual string DefaultKey => "";

    public void SetKey(string newKey)
    {
        key = newKey;
        OnLocalize();
    }

    /// <summary>Reads the text again; a hidden one does so when it is shown.</summary>
    public void OnLocalize() => _follower.Refresh();

    /// <summary>Lets the constructor of a subclass name the event that reports a change of language.</summary>
    protected Follower Follows => _follower;

    /// <summary>The text of a key; null leaves what is shown.</summary>
    protected abstract string? Localize(string key);

    void Show()
    {
        if (string.IsNullOrEmpty(key)) key = DefaultKey;
        if (key != "" && Localize(key) is { } text) value = text;
    }
}
