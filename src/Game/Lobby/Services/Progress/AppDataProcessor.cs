using System.Globalization;

namespace Spindrift.Lobby;

/// <summary>
/// Saves and restores checkpoints for developers: copies of the player's two files and some preferences, each in a folder of "saves".
/// </summary>
/// <param name="stringPrefs">Keys of further text preferences to save.</param>
public sealed class AppDataProcessor(IEnumerable<string>? stringPrefs = null)
{
    const string Folder = "saves";
    const int LongestName = 40;

    static readonly string[] s_files = ["ud.json", "userprofile.json"];

    public List<string> floatPrefs { get; } = [];

    public List<string> intPrefs { get; } =
    [
        "NotificationsOn", "NotificationsProvider", "InstallDate", "chosenLanguage", "lobbyBlicks", "checkLobbyElements",
        "lobbyWaterfalls", "lobbyWaterDisable", "START_VIDEO_SHOWN", "nextModificationKey", "questLogHintShowed",
        "FirstSessionChestOpened", "Level10HintShow", "Level20HintShow", "Level23HintShow", "BombTutorial",
        "is_hint_shown_use_multicolor_tutorial", "tutorOnDamageMagicCandyBlock", "FirstSesstionChestShowed", "FirstOfferPopupShown",
        "fbFakeLogin", "notification",
    ];

    public List<string> stringPrefs { get; } = [.. new[] { DeviceIDHelper.DEVICE_ID_KEY, "latestAppliedMods" }.Union(stringPrefs ?? [])];

    static IStorage Stored => Game.Current.Devices.Storage;

    /// <summary>Whether a text can name a checkpoint: letters, digits, inner spaces, "-" and "_" cannot lead to another folder.</summary>
    public static bool IsName(string? name) => name is { Length: > 0 and <= LongestName } && name == name.Trim() && name.All(FitsName);

    public static List<string> GetSavesList() =>
    [
        .. Stored.Names().Select(static name => name.Split('/')).Where(static path => path is [Folder, _, _])
            .Select(static path => path[1]).Distinct().Order(StringComparer.Ordinal),
    ];

    /// <summary>Saves a checkpoint and returns its folder. Throws if the name fails <see cref="IsName"/> or writing fails.</summary>
    public string Save(string cpName)
    {
        if (!IsName(cpName)) throw new ArgumentException($"\"{cpName}\" is no name for a checkpoint", nameof(cpName));
        Saving.Now();
        var folder = FileUtils.GetSandBoxPathToFile($"{Folder}/{cpName}");
        foreach (var file in s_files)
        {
            DebugConsole.Log(file);
            FileUtils.Instance.SafeCopy(PersistentDataPathProvider.persistentDataPath, folder, file);
        }
        var prefs = new JSONArray();
        Take(floatPrefs, static key => Preferences.GetFloat(key).ToString(CultureInfo.InvariantCulture));
        Take(intPrefs, static key => Preferences.GetInt(key).ToString(CultureInfo.InvariantCulture));
        Take(stringPrefs, static key => Preferences.GetText(key));
        FileUtils.Instance.WriteAllText(Path.Combine(folder, DBFileNames.PreffsJson), prefs.ToString());
        return folder;

        void Take(List<string> keys, Func<string, string> read)
        {
            foreach (var key in keys.Where(Preferences.Has)) prefs.Add(new JSONArray { new JSONData(key), new JSONData(read(key)) });
        }
    }

    /// <summary>Restores a checkpoint. Must be called before the player's files are read. The device gets a new id.</summary>
    public void Load(string cpName)
    {
        if (!IsName(cpName) || !GetSavesList().Contains(cpName))
        {
            Log.Error("There's no save with such name");
            return;
        }
        foreach (var file in s_files)
        {
            if (Stored.ReadBytes($"{Folder}/{cpName}/{file}") is not { } content) continue;
            Saving.Erase(file);     // Also erases the backup and any unfinished save, which would overwrite the restored file.
            Stored.Write(file, content);
        }
        if (Stored.ReadBytes($"{Folder}/{cpName}/{DBFileNames.PreffsJson}") is { } prefs)
            foreach (var pair in JSON.Parse(System.Text.Encoding.UTF8.GetString(prefs))?.Childs ?? []) Restore(pair[0], pair[1]);
        DeviceIDHelper.Reset();
    }

    internal static bool FitsName(char letter) => char.IsLetterOrDigit(letter) || letter is ' ' or '-' or '_';

    void Restore(string? key, string? value)
    {
        (key, value) = (key ?? "", value ?? "");
        if (floatPrefs.Contains(key))
        {
            if (StringTools.FloatTryParse(value, out var number)) Preferences.Set(key, number);
            else Log.Error($"Float pref value is not float, key: {key} value: {value}");
        }
        else if (intPrefs.Contains(key))
        {
            if (int.TryParse(value, CultureInfo.InvariantCulture, out var whole)) Preferences.Set(key, whole);
            else Log.Error($"Int pref value is not int, key: {key} value: {value}");
        }
        else if (stringPrefs.Contains(key)) Preferences.Set(key, value);
        else Log.Error($"Unknown pref, key: {key} value: {value}");
    }
}
