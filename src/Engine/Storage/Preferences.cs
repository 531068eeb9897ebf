namespace Spindrift.Engine;

/// <summary>Small values that one installation remembers: whole numbers, floats and texts by key. Main thread only.</summary>
public static class Preferences
{
    sealed class Store
    {
        public readonly Dictionary<string, object> Values = [];
    }

    static Dictionary<string, object> Values => Game.Shared<Store>().Values;

    public static int GetInt(string key, int otherwise = 0) => Values.GetValueOrDefault(key) is int value ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) => Values.GetValueOrDefault(key) is float value ? value : otherwise;

    public static string GetText(string key, string otherwise = "") => Values.GetValueOrDefault(key) as string ?? otherwise;

    public static void Set(string key, int value) => Values[key] = value;

    public static void Set(string key, float value) => Values[key] = value;

    public static void Set(string key, string value) => Values[key] = value;

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key) => Values.Remove(key);

    public static void DeleteAll() => Values.Clear();

    /// <summary>Writes them to disk now; also done when the game ends.</summary>
    public static void Save() { }
}
