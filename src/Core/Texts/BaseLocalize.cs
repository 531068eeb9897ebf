using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Base of everything that shows the text of a key. How the key becomes a text is up to an <see cref="ILocalizationAction"/> on the
/// same object, if there is one.
/// </summary>
public abstract class BaseLocalize : Component
{
    protected static readonly ILocalizationAction defaultAction = new LocalizationGetAction();

    public string key = "";

    ILocalizationAction? _localizationAction;

    public string Key => key;

    /// <summary>Shows a text.</summary>
    protected abstract string value { set; }

    /// <summary>Used while there is no other.</summary>
    protected virtual string DefaultKey => "";

    public void SetKey(string newKey)
    {
        key = newKey;
        OnLocalize();
    }

    /// <summary>Reads the text anew. Before the start nothing happens.</summary>
    public void OnLocalize()
    {
        if (_localizationAction is null) return;
        if (string.IsNullOrEmpty(key)) key = DefaultKey;
        if (key != "") value = _localizationAction.Localize(key);
    }

    protected override void Enable() => OnLocalize();

    protected override void Start()
    {
        _localizationAction = Object.Get<ILocalizationAction>() ?? defaultAction;
        OnLocalize();
    }
}
