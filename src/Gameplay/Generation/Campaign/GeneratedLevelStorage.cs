using System.Globalization;
using System.Text;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Keeps each generated level in a file of its own, so that it stays the same between attempts and launches. The text is scrambled against
/// casual reading. A file that cannot be read is renamed and counts as missing.
/// </summary>
public sealed partial class GeneratedLevelStorage(ISandboxFileStorage storage)
{
    /// <summary>The key for scrambling files. It is part of the format: files written with another one cannot be read.</summary>
    const string XorKey = "~spindriftring";

    static readonly byte[] s_key = Encoding.ASCII.GetBytes(XorKey);

    public SavedLevel? TryLoad(int level)
    {
        try
        {
            var file = FileName(level);
            if (!storage.Exists(file)) return null;
            var data = RecordJson.Read<SaveData>(Decrypt(storage.ReadAllText(file)));
            if (data?.rings is { Count: > 0 } stored)
            {
                var rings = ToRingModels(stored);
                if (!rings.TrueForAll(static ring => ring.IsPlayable)) throw new FormatException("A ring has a number far out of range.");
                return new SavedLevel(rings, data.generationDps, data.generatorVersion);
            }
        }
        catch (Exception e)
        {
            Log.Warning($"GeneratedLevelStorage: failed to load saved level {level}, will regenerate. {e.Message}");
        }
        SetAside(level);
        return null;
    }

    public void Save(int level, List<RingModel> rings, float generationDps, int generatorVersion)
    {
        try
        {
            var data = new SaveData { rings = ToRingDataList(rings), generationDps = generationDps, generatorVersion = generatorVersion };
            storage.WriteAllText(FileName(level), Encrypt(RecordJson.Write(data)));
        }
        catch (Exception e)
        {
            Log.Warning($"GeneratedLevelStorage: failed to save level {level}. {e.Message}");
        }
    }

    public void Delete(int level)
    {
        try
        {
            storage.Delete(FileName(level));
        }
        catch (Exception e)
        {
            Log.Warning($"GeneratedLevelStorage: failed to delete saved level {level}. {e.Message}");
        }
    }

    public static string FileName(int level) => string.Create(CultureInfo.InvariantCulture, $"gl_{level}.json");

    public static bool IsFileName(string name) => name.StartsWith("gl_", StringComparison.Ordinal);

    public static string Encrypt(string text) => Convert.ToBase64String(Xor(Encoding.UTF8.GetBytes(text)));

    public static string Decrypt(string text) => Encoding.UTF8.GetString(Xor(Convert.FromBase64String(text)));

    void SetAside(int level)
    {
        try
        {
            storage.SetAside(FileName(level));
        }
        catch (Exception e)
        {
            Log.Warning($"GeneratedLevelStorage: failed to keep saved level {level} aside. {e.Message}");
        }
    }

    /// <summary>Scrambles the bytes in place. A second call restores them.</summary>
    static byte[] Xor(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++) bytes[i] ^= s_key[i % s_key.Length];
        return bytes;
    }
}
