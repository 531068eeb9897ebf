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
        store.HasChanged |= store.Values.Remove(key);
    }

    public static void DeleteAll()
    {
        var store = Current;
        store.HasChanged |= store.Values.Count > 0;
        store.Values.Clear();
    }

    /// <summary>Writes them to disk now; also done when the game ends.</summary>
    public static void Save() => Current.Save();

    /// <summary>The same without waiting for the disk, which may take longer than a frame.</summary>
    public static void SaveSoon() => Current.SaveSoon();

    sealed class Store
    {
        public readonly Dictionary<string, object> Values = [];
        public bool HasChanged;

        readonly IStorage _storage = Game.Current.Devices.Storage;
        readonly Lock _writing = new();
        bool _isBroken;

        /// <summary>Each text has a number, so that an older one never replaces a newer.</summary>
        int _made, _written;

        public Store()
        {
            try
            {
                if (_storage.Read(FileName) is { } text) Read(text);
            }
            catch (Exception e)
            {
                Values.Clear();
                _isBroken = HasChanged = true;
                Log.Error($"The preferences cannot be read and begin anew; the old file is kept aside. {e.Message}");
            }
        }

        public void Set(string key, object value)
        {
            if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
            Values[key] = value;
            HasChanged = true;
        }

        public void Save()
        {
            lock (_writing)
            {
                if (HasChanged || _written != _made) HasChanged = !TryWrite(Write(), ++_made);
            }
        }

        public void SaveSoon()
        {
            if (!HasChanged) return;
            HasChanged = false;
            var (text, number) = (Write(), ++_made);
            Game.Current.MainThread.Work(() => TryWrite(text, number), isWritten => HasChanged |= !isWritten);
        }

        bool TryWrite(string text, int number)
        {
            lock (_writing)
            {
                if (number <= _written) return true;
                try
                {
                    if (_isBroken) _storage.SetAside(FileName);
                    _isBroken = false;
                    _storage.Write(FileName, text);
                    _written = number;
                    return true;
                }
                catch (Exception e)
                {
                    Log.Error($"The preferences could not be saved: {e.Message}");
                    return false;
                }
            }
        }

        void Read(string text)
        {
            var eye = new JsonEye(text);
            var isFirst = true;
            eye.Open('{');
            while (eye.Next('}', ref isFirst))
            {
                var key = eye.Name().ToString();
                Values[key] = eye.Peek() == '"' ? eye.Text().ToString() : Number(eye.Word());
            }
            eye.End();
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
