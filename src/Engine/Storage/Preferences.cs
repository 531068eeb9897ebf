using System.Globalization;
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>
/// Small values that the game remembers on this device: whole numbers, floats and texts by key, in
/// one file. A value of another type than asked for counts as missing. Main thread only.
/// </summary>
public static class Preferences
{
    /// <summary>Name of the file in the game's storage.</summary>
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

    /// <summary>Saves at the end of this frame. Without this, changes are saved together with whatever is saved next.</summary>
    public static void Save() => Saving.Soon();

    /// <summary>
    /// Reads the file if that has not succeeded yet. While it returns false the system denies access: nothing
    /// seems stored, and nothing is saved. What a later call reads wins over what was set meanwhile.
    /// </summary>
    public static bool TryRead() => Current.TryRead();

    /// <summary>Moves an unreadable value to another key, where it is kept but no longer read.</summary>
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
