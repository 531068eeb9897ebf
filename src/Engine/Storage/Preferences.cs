using System.Globalization;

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

    /// <summary>Asks for a pass of <see cref="Saving"/> at the end of this frame. Without it changes wait for whatever pass comes next.</summary>
    public static void Save() => Saving.Soon();

    sealed class Store
    {
        public readonly Dictionary<string, object> Values;
        public readonly SaveFile File;

        public Store()
        {
            File = new SaveFile(FileName, Write);
            Values = File.Read(Read) ?? [];
        }

        public void Set(string key, object value)
        {
            if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
            Values[key] = value;
            File.MarkChanged();
        }

        static Dictionary<string, object> Read(string text)
        {
            var values = new Dictionary<string, object>();
            var eye = new JsonEye(text);
            var isFirst = true;
            eye.Open('{');
            while (eye.Next('}', ref isFirst))
            {
                var key = eye.Name().ToString();
                values[key] = eye.Peek() == '"' ? eye.Text().ToString() : Number(eye.Word());
            }
            eye.End();
            return values;
        }

        static object Number(ReadOnlySpan<char> word) =>
            int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) ? (object)whole
            : float.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture);

        string Write()
        {
            using var pen = new JsonPen(indented: false);
            pen.Open('{');
            foreach (var (key, value) in Values)
            {
                pen.Next();
                pen.Text(key);
                pen.Word(":");
                if (value is string text) pen.Text(text);
                else if (value is int whole) pen.Number(whole);
                else pen.Fraction((float)value);
            }
            pen.Close('}');
            return pen.ToString();
        }
    }
}
