/*
 * Holds texts as entries, each with a key and its translations by language code, as read from
 * JSON. LocalizationManager walks the entries and uses LanguageOf to turn each code into a
 * language.
 */
namespace Spindrift.PublisherSdk;

/// <summary>A file of texts for the <see cref="ILocalizationManager"/>.</summary>
public sealed class LocalizationModel
{
    public List<Entry> entries = [];

    /// <summary>Reads a file of texts; null if the JSON is not one.</summary>
    public static LocalizationModel? FromJson(string json)
    {
        try
        {
            return RecordJson.Read<LocalizationModel>(json);
        }
        catch (FormatException e)
        {
            Orbisk.Logger.LogError("Failed to parse JSON: " + e.Message);
            return null;
        }
    }

    /// <summary>
    /// Codes match exactly, including case: zh_HANS is Chinese, but zh_hans gives null. The manager
    /// skips a text whose code gives null.
    /// </summary>
    internal static SystemLanguage? LanguageOf(string code) => code switch
    {
        "de" or "en" or "es" or "fr" or "it" or "pt" or "ru" or "th" or "tr" or "vi" => LocalizationHelper.GetLanguage(code),
        "hi" => SystemLanguage.Hindi,
        "ja" => SystemLanguage.Japanese,
        "ko" => SystemLanguage.Korean,
        "in" => SystemLanguage.Indonesian,
        "zh_HANS" => SystemLanguage.ChineseSimplified,
        "zh_HANT" => SystemLanguage.ChineseTraditional,
        _ => null,
    };

    public sealed class Entry
    {
        public string key = "";
        public List<Translation> translations = [];
    }

    public sealed class Translation
    {
        public string code = "", text = "";
    }
}
