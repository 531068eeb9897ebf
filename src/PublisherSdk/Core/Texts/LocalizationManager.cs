/*
 * Stores texts by key and then by language, and looks them up for a requested or the current
 * language. The other ways of adding lead to TryAdd, which ignores blank input and refuses to
 * replace a text; the callers decide how to log a refusal. The current language starts as the
 * machine's and changes through SetLanguage, which notifies listeners.
 */
namespace Spindrift.PublisherSdk;

/// <summary>A small table of texts for the SDK's modules. The first text added for a key and language stays.</summary>
public interface ILocalizationManager
{
    event Action? OnLanguageChanged;

    void SetLanguage(SystemLanguage language);

    void AddTranslation(string key, SystemLanguage language, string text);

    void AddTranslations(string key, IReadOnlyDictionary<SystemLanguage, string> translations);

    void AddTranslations(LocalizationModel? localizationModel);

    /// <summary>The text in the given language, or else in English; empty if there is neither.</summary>
    string Translate(string key, SystemLanguage? language = null);
}

sealed class LocalizationManager : ILocalizationManager
{
    const SystemLanguage DefaultLanguage = SystemLanguage.English;

    readonly Dictionary<string, Dictionary<SystemLanguage, string>> _texts = [];
    SystemLanguage _currentLanguage = LocalizationHelper.GetLanguage(Game.Current.Devices.Machine.Language);

    public event Action? OnLanguageChanged;

    public void SetLanguage(SystemLanguage language)
    {
        // Setting the same language again raises no event.
        if (language == _currentLanguage) return;
        _currentLanguage = language;
        Events.Tell(OnLanguageChanged);
    }

    public void AddTranslation(string key, SystemLanguage language, string text)
    {
        if (!TryAdd(key, language, text)) Orbisk.Logger.LogError($"Text for {language} language already exists");
    }

    public void AddTranslations(string key, IReadOnlyDictionary<SystemLanguage, string> translations)
    {
        // A duplicate in a batch is a warning and the rest is still added; a single AddTranslation
        // logs it as an error.
        foreach (var (language, text) in translations)
            if (!TryAdd(key, language, text)) Orbisk.Logger.LogWarning($"Text ({key}) already presented in {language}. Skipped");
    }

    public void AddTranslations(LocalizationModel? localizationModel)
    {
        // A null model, such as FromJson returns for bad JSON, adds nothing.
        foreach (var entry in localizationModel?.entries ?? [])
        {
            foreach (var translation in entry.translations)
            {
                if (LocalizationModel.LanguageOf(translation.code) is { } language) AddTranslation(entry.key, language, translation.text);
                else Orbisk.Logger.LogWarning($"Unknown language code {translation.code}. Skipped");
            }
        }
    }

    public string Translate(string key, SystemLanguage? language = null)
    {
        if (string.IsNullOrEmpty(key)) return "";
        // For a key with English and French texts, German falls back to English. A missing
        // language is silent; just an unknown key is logged.
        if (_texts.TryGetValue(key, out var texts))
            return texts.GetValueOrDefault(language ?? _currentLanguage) ?? texts.GetValueOrDefault(DefaultLanguage, "");
        Orbisk.Logger.LogError($"Key {key} is not presented.");
        return "";
    }

    /// <summary>Adds a text. Returns false if the key already has one in this language.</summary>
    bool TryAdd(string key, SystemLanguage language, string text)
    {
        // Returns true although nothing is stored, because false would make the callers report a
        // duplicate. A key whose texts are all blank is therefore never created, and Translate
        // logs it as unknown.
        if (language == SystemLanguage.Unknown || string.IsNullOrEmpty(key) || string.IsNullOrEmpty(text)) return true;
        if (!_texts.TryGetValue(key, out var texts)) _texts[key] = texts = [];
        return texts.TryAdd(language, text);
    }
}
