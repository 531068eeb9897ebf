using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>The language in which the player sees the game.</summary>
public static class LanguageService
{
    /// <summary>The preference for the player's choice. It is only written when the player chooses.</summary>
    const string Chosen = "chosenLanguage";

    public static readonly SystemLanguage[] Supported =
        [SystemLanguage.English, SystemLanguage.Russian, SystemLanguage.German, SystemLanguage.French, SystemLanguage.Portuguese];

    sealed class Shared
    {
        public Action? Changed;
    }

    /// <summary>Raised when the player has chosen another language and its texts are loaded.</summary>
    public static event Action LanguageChanged
    {
        add => Game.Shared<Shared>().Changed += value;
        remove => Game.Shared<Shared>().Changed -= value;
    }

    public static SystemLanguage Current =>
        Enum.TryParse<SystemLanguage>(Localization.language, out var language) ? language : SystemLanguage.English;

    /// <summary>The language that the player has chosen, else that of the device, even if the game has no texts in it.</summary>
    public static SystemLanguage Wanted => Preferences.Has(Chosen) ? (SystemLanguage)Preferences.GetInt(Chosen) : OfDevice();

    /// <summary>The language's name in that language.</summary>
    public static string GetNativeName(SystemLanguage language) => language switch
    {
        SystemLanguage.French => "Français",
        SystemLanguage.German => "Deutsch",
        SystemLanguage.Portuguese => "Português",
        SystemLanguage.Russian => "Русский",
        _ => "English",
    };

    public static void SetLanguage(SystemLanguage language)
    {
        if (language == Current) return;
        Preferences.Set(Chosen, (int)language);
        Localization.language = language.ToString();
        Preferences.Save();
        Events.Tell(Game.Shared<Shared>().Changed);
    }

    /// <summary>
    /// Sets the language when the game starts: the one that the player has chosen, else the device's, else English. No event is raised.
    /// </summary>
    public static void Start(string textsFolder)
    {
        var language = Wanted;
        Localization.language = (Array.IndexOf(Supported, language) >= 0 ? language : SystemLanguage.English).ToString();
        Localization.Load(textsFolder);
    }

    static SystemLanguage OfDevice() => LocalizationHelper.GetLanguage(Game.Current.Devices.Machine.Language);
}
