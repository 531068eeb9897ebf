namespace Spindrift.PublisherSdk;

/// <summary>Stores the hash of a text, to detect at a later launch whether it has changed.</summary>
public static class SaveUtility
{
    public static bool HashExists(string key) => Preferences.Has(key);

    public static int GetHash(string key) => Preferences.GetInt(key);

    public static bool IsNews(string key, string value) => !HashExists(key) || GetHash(key) != HashOf(value);

    public static void SaveHash(string key, string value) => Preferences.Set(key, HashOf(value));

    /// <summary>
    /// A hash that is the same at every launch. Stored values and the publisher's services depend on this exact algorithm.
    /// </summary>
    public static int HashOf(string text)
    {
        Span<int> sums = [5381, 5381];
        for (var i = 0; i < text.Length && text[i] != '\0'; i++) sums[i % 2] = unchecked(sums[i % 2] * 33) ^ text[i];
        return unchecked(sums[0] + sums[1] * 1566083941);
    }
}
