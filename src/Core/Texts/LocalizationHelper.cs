namespace Spindrift.Core;

/// <summary>Languages and their short codes, and texts of which there are several.</summary>
public static class LocalizationHelper
{
    /// <summary>In the order of the languages' numbers. Servers know Japanese and Korean by these, not by the usual ones.</summary>
    static readonly string[] s_codes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id",
        "it", "jp", "kr", "lv", "lt", "no", "pl", "pt", "ro", "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
    ];

    /// <summary>Null for a language without one.</summary>
    public static string? GetISO(SystemLanguage language) => s_codes.ElementAtOrDefault((int)language);

    /// <summary>Only the first two letters count, so "en-US" will do. English for an unknown code.</summary>
    public static SystemLanguage GetLanguage(string? code)
    {
        var number = string.IsNullOrEmpty(code) ? -1 : Array.IndexOf(s_codes, code.Length > 2 ? code[..2] : code);
        return number < 0 ? SystemLanguage.English : (SystemLanguage)number;
    }

    /// <summary>The texts of a key in lower letters followed by 1, 2 and so on, up to the first that is missing.</summary>
    public static List<string> GetVariations(string key)
    {
        var texts = new List<string>();
        while (true)
        {
            var numbered = $"{key.ToLowerInvariant()}{texts.Count + 1}";
            if (Localization.Get(numbered) is not { } text || text.Equals(numbered, StringComparison.OrdinalIgnoreCase)) return texts;
            texts.Add(text);
        }
    }
}
