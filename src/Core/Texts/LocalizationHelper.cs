namespace Spindrift.Core;

/// <summary>Languages and their short codes, and texts that have several variants.</summary>
public static class LocalizationHelper
{
    /// <summary>
    /// The codes in the order of <see cref="SystemLanguage"/>. Those of Japanese and Korean are not
    /// the usual ones, because servers expect these.
    /// </summary>
    static readonly string[] s_codes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id",
        "it", "jp", "kr", "lv", "lt", "no", "pl", "pt", "ro", "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
    ];

    /// <summary>The short code of a language; null when it has none.</summary>
    public static string? GetISO(SystemLanguage language) => s_codes.ElementAtOrDefault((int)language);

    /// <summary>The language of a code. Only the first two letters count, so "en-US" works too. An unknown code gives English.</summary>
    public static SystemLanguage GetLanguage(string? code)
    {
        var number = string.IsNullOrEmpty(code) ? -1 : Array.IndexOf(s_codes, code.Length > 2 ? code[..2] : code);
        return number < 0 ? SystemLanguage.English : (SystemLanguage)number;
    }

    /// <summary>The texts of a key in lower case followed by 1, 2 and so on, up to the first that is missing.</summary>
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
