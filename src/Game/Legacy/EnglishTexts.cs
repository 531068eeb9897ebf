/*
 * Serves texts from a fixed table by key; Get returns null for an unknown key, while Format uses
 * the key itself as the pattern.
 */
using System.Globalization;
using Spindrift.Gameplay;

namespace Spindrift.Legacy;

/// <summary>The few texts that a run writes, in English.</summary>
sealed class EnglishTexts : ILocalization
{
    static readonly Dictionary<string, string> s_texts = new()
    {
        ["crush_in"] = "Crush in",
        ["stage_progress_n"] = "STAGE {0}",
        ["settings"] = "Settings",
        ["settings_sound"] = "Sound",
        ["settings_music"] = "Music",
        ["settings_vibration"] = "Vibration",
        ["settings_leave_level"] = "Leave the level",
    };

    /// <summary>
    /// The language can't change here, so handlers are accepted and dropped.
    /// </summary>
    public event Action LanguageChanged { add { } remove { } }

    public string? Get(string key) => s_texts.GetValueOrDefault(key);

    /// <summary>
    /// "stage_progress_n" with 3 gives "STAGE 3".
    /// </summary>
    public string Format(string key, params object[] args) => string.Format(CultureInfo.CurrentCulture, Get(key) ?? key, args);
}
