namespace Spindrift.Modes;

/// <summary>
/// The texts of the staged dungeon. A copy is built into the program, and provides English or Russian for keys missing in the loaded texts.
/// </summary>
public static class DungeonText
{
    const int English = 1, Russian = 2;

    static readonly Lazy<Dictionary<string, string[]>> s_builtIn = new(ReadBuiltIn);

    public static string Get(string key, params object?[]? args) =>
        ModeText.Format(nameof(DungeonText), key, Localization.Exists(key) ? Localization.Get(key)! : BuiltIn(key), args);

    public static string TypeName(DungeonLevelType type) => Get($"dng_type_{type}");

    public static string TypeDescription(DungeonLevelType type) => Get($"dng_type_{type}_desc");

    public static string GuardianName(DungeonGuardianFeature feature) => Get($"dng_guardian_{feature}");

    public static string DifficultyName(int difficulty) => Get($"dng_diff_{difficulty}");

    /// <summary>Formats a duration as "1:15".</summary>
    public static string Duration(float seconds)
    {
        var whole = Math.Max(0, (int)MathF.Round(seconds));
        return $"{whole / 60}:{whole % 60:00}";
    }

    static string BuiltIn(string key) =>
        s_builtIn.Value.TryGetValue(key, out var cells) ? cells[Localization.language == "Russian" ? Russian : English] : key;

    static Dictionary<string, string[]> ReadBuiltIn()
    {
        using var file = new StreamReader(typeof(DungeonText).Assembly.GetManifestResourceStream("dungeon.tsv")!);
        return file.ReadToEnd().Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries).Skip(1)
            .Select(static row => row.Replace("\\n", "\n").Split('\t')).ToDictionary(static cells => cells[0]);
    }
}
