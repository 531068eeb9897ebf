using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// Gives the label or part on its object the text of a key, whenever it is switched on and when the language changes.
/// Where texts come from is up to the rooms above.
/// </summary>
public abstract class TextOfKey : Component
{
    public string key = "";

    public TextLine Line;

    readonly Follower _follower;

    protected TextOfKey() => _follower = this.Follow(Show);

    public string Key { get => key; set => SetKey(value); }

    /// <summary>Shows a text.</summary>
    protected virtual string value { set => Object.Write(Line, value); }

    /// <summary>Used while there is no other.</summary>
    protected virtual string DefaultKey => "";

    public void SetKey(string newKey)
    {
        key = newKey;
        OnLocalize();
    }

    /// <summary>Reads the text anew; one that is hidden does so when it is shown.</summary>
    public void OnLocalize() => _follower.Refresh();

    /// <summary>For the constructor, to name the event that tells of another language.</summary>
    protected Follower Follows => _follower;

    /// <summary>Null leaves what is shown.</summary>
    protected abstract string? Localize(string key);

    void Show()
    {
        if (string.IsNullOrEmpty(key)) key = DefaultKey;
        if (key != "" && Localize(key) is { } text) value = text;
    }
}
