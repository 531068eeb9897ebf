using System.Globalization;
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>
/// Small values that one installation remembers: whole numbers, floats and texts by key, in one file. A value of another kind
/// than asked for counts as absent. Main thread only.
/// </summary>
public static class Preferences
{
    /// <summary>The file in the game's storage.</summary>
    public const string FileName = "preferences.json";

    static Store Current
    {
        get
        {
            Game.Current.MainThread.Check();
            return Game.Shared<Store>();
        }
    }

    public static int GetInt(string key, int otherwise = 0) => Current.Values.GetValueOrDefault(key) is int value ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        Current.Values.GetValueOrDefault(key) is float value ? value : otherwise;

    public static string GetText(string key, string otherwise = "") => Current.Values.GetValueOrDefault(key) as string ?? otherwise;

    public static void Set(string key, int value) => Current.Set(key, value);

    public static void Set(string key, float value) => Current.Set(key, value);

    public static void Set(string key, string value) => Current.Set(key, value);

    public static bool Has(string key) => Current.Values.ContainsKey(key);

    public static void Delete(string key)
    {
        var store = Current;
        if (store.Values.Remove(key)) store.File.MarkChanged();
    }

    public static void DeleteAll()
    {
        var store = Current;
        if (store.Values.Count > 0) store.File.MarkChanged();
        store.Values.Clear();
    }

    /// <summary>
    /// Asks for a pass of <see cref="Saving"/> at the end of this frame. Without it changes wait for whatever pass comes next.
    /// </summary>
    public static void Save() => Saving.Soon();

    /// <summary>
    /// False while the system does not let the game at the file: nothing seems stored then, and nothing is saved. Each call tries again,
    /// and what it finds counts before what was set meanwhile.
    /// </summary>
    public static bool TryRead() => Current.TryRead();

    /// <summary>Moves a value that makes no sense to a key where it is not lost and not met again.</summary>
    internal static void SetAside(string key)
    {
        var store = Current;
        if (!store.Values.Remove(key, out var value)) return;
        store.Set(Storage.NameAside(key, Has), value);
        Save();
    }

    sealed class Store
    {
        public readonly Dictionary<string, object> Values;
        public readonly SaveFile File;

        public Store()
        {
            File = new SaveFile(FileName, Write);
            Values = File.Read(Read) ?? [];
        }

        bool IsRead => File.Trouble?.Kind != SaveTroubleKind.OutOfReach;

        public bool TryRead()
        {
            if (IsRead) return true;
            foreach (var (key, value) in File.Read(Read) ?? []) Values[key] = value;
            return IsRead;
        }

        public void Set(string key, object value)
        {
            if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
            Values[key] = value;
            File.MarkChanged();
        }

        static Dictionary<string, object> Read(string text) => JsonForm.Read(text, static (ref json) =>
        {
            if (json.TokenType != JsonTokenType.StartObject) throw new FormatException("It holds no preferences.");
            var values = new Dictionary<string, object>();
            while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
            {
                var key = json.Word();
                json.Read();
                values[key] = json.TokenType switch
                {
                    JsonTokenType.String => json.Word(),
                    JsonTokenType.Number when json.TryGetInt32(out var whole) => whole,
                    JsonTokenType.Number => float.Parse(json.Word(), NumberStyles.Float, CultureInfo.InvariantCulture),
                    _ => throw new FormatException($"\"{key}\" is neither a text nor a number."),
                };
            }
            return values;
        });

        byte[] Write() => JsonForm.Write(json =>
        {
            json.WriteStartObject();
            foreach (var (key, value) in Values)
            {
                json.WritePropertyName(key);
                if (value is string text) json.WriteText(text, isItem: false);
                else if (value is int whole) json.WriteNumberValue(whole);
                else json.WriteNumber((float)value, isItem: false);
            }
            json.WriteEndObject();
        }).ToArray();
    }
}
