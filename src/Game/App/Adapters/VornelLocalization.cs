namespace Spindrift.App;

/// <summary>Provides texts in the player's language to gameplay.</summary>
public sealed class VornelLocalization : ILocalization
{
    public event Action LanguageChanged
    {
        add => LanguageService.LanguageChanged += value;
        remove => LanguageService.LanguageChanged -= value;
    }

    public string? Get(string key) => Localization.Get(key) ?? key;

    /// <summary>Inserts values into a text. If they do not fit, the text is returned unchanged.</summary>
    public string Format(string key, params object[] args)
    {
        var text = Localization.Get(key) ?? key;
        if (args is not { Length: > 0 }) return text;
        try
        {
            return string.Format(Numbers.Language, text, args);
        }
        catch (FormatException e)
        {
            Log.Warning($"Localization: bad format for '{key}': {e.Message}");
            return text;
        }
    }
}
