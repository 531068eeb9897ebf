using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Spindrift.Leaderboards;

/// <summary>
/// Keeps players' downloaded pictures on disk. Beyond its limits the least recently used go. Any thread may call. The folder is opened when
/// the first picture is wanted, and the index is written when the game pauses or ends.
/// </summary>
public sealed class AvatarDiskCache : PictureCache
{
    public const long MaxBytes = 10 << 20;
    public const int MaxEntries = 10_000, IndexVersion = 1;
    public const string FolderName = "avatar_cache", IndexFileName = "index.json";

    readonly Dictionary<string, Entry> entries = [];
    readonly Dictionary<string, string> keyByUrl = [];
    readonly string folder = FileUtils.GetSandBoxPathToFile(FolderName);
    readonly Lock _turn = new();

    /// <summary>Whether the folder can be used; null until it has been opened.</summary>
    bool? enabled;
    bool dirty, _hasQuit;

    /// <summary>Counts uses, so that the least recently used entry is known.</summary>
    long clock;
    long totalBytes;

    public AvatarDiskCache(AppStateListener? appStateListener)
    {
        appStateListener?.onApplicationPauseEvent += isPaused =>
        {
            if (isPaused) SaveIndex();
        };
        appStateListener?.onApplicationQuitEvent += () =>
        {
            lock (_turn) _hasQuit = true;
            SaveIndex();
        };
    }

    public sealed class Entry
    {
        public string key = "";
        public long size, lastUse;
    }

    public sealed class Index
    {
        public int version = IndexVersion;
        public long clock;
        public List<Entry?> entries = [];
    }

    static FileUtils Files => FileUtils.Instance;

    /// <summary>The name of the file that keeps the picture of an address.</summary>
    [SuppressMessage("Security", "CA5350", Justification = "It names a file and guards nothing")]
    public static string GetKey(string url) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(url)));

    public byte[]? TryRead(string url)
    {
        lock (_turn)
        {
            if (KeyOf(url) is not { } key || !entries.TryGetValue(key, out var entry)) return null;
            byte[] bytes = [];
            if (Fault(() => bytes = Files.ReadAllBytes(PathFor(key))) is { } fault) Warn($"Avatar cache read failed ({fault}): {url}");
            if (bytes.Length == 0) RemoveEntry(key);
            else Use(entry);
            return bytes.Length == 0 ? null : bytes;
        }
    }

    public void Store(string url, byte[]? bytes)
    {
        lock (_turn)
        {
            if (bytes is not { Length: > 0 } || KeyOf(url) is not { } key) return;
            RemoveEntry(key);
            if (Fault(() => Files.WriteAllBytes(PathFor(key), bytes)) is { } fault)
            {
                Warn($"Avatar cache write failed ({fault}): {url}");
                RemoveEntry(key);
                return;
            }
            Use(entries[key] = new Entry { key = key, size = bytes.Length });
            totalBytes += bytes.Length;
            Evict();
            if (_hasQuit) SaveIndex();      // this picture arrived after the index was written
        }
    }

    public void Touch(string url)
    {
        lock (_turn)
            if (KeyOf(url) is { } key && entries.TryGetValue(key, out var entry)) Use(entry);
    }

    public void Remove(string url)
    {
        lock (_turn)
            if (KeyOf(url) is { } key) RemoveEntry(key);
    }

    public override byte[]? Read(string url) => TryRead(url);

    public override void Write(string url, byte[] file) => Store(url, file);

    public override void Delete(string url) => Remove(url);

    static void Warn(string line) => Log.Warning("[Leaderboard] " + line);

    /// <summary>The message of an expected I/O error; null on success.</summary>
    static string? Fault(Action work)
    {
        try
        {
            work();
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            return e.Message;
        }
    }

    /// <summary>The key of an address; null if it is empty or the folder cannot be used.</summary>
    string? KeyOf(string url) =>
        string.IsNullOrEmpty(url) || !(enabled ??= Open()) ? null : keyByUrl.GetValueOrDefault(url) ?? (keyByUrl[url] = GetKey(url));

    string PathFor(string key) => Path.Combine(folder, key);

    bool Open()
    {
        if (Fault(LoadIndex) is { } unread) Warn("Avatar cache index parse failed: " + unread);
        if (Fault(ReconcileWithDisk) is { } fault)
        {
            Warn("Avatar disk cache disabled: " + fault);
            return false;
        }
        Evict();
        return true;
    }

    void LoadIndex()
    {
        if (!Files.FileExists(PathFor(IndexFileName))) return;
        if (RecordJson.Read<Index>(Files.ReadAllText(PathFor(IndexFileName))) is not { version: IndexVersion } index) return;
        clock = index.clock;
        foreach (var entry in index.entries)
        {
            // A key becomes part of a path whose file may be deleted, so only hexadecimal digits are accepted.
            if (entry is not { key.Length: > 0 } || !entry.key.All(char.IsAsciiHexDigit) || !entries.TryAdd(entry.key, entry)) continue;
            totalBytes += entry.size;
            clock = Math.Max(clock, entry.lastUse);
        }
    }

    /// <summary>Drops entries without a file and files without an entry, as a crash may leave them.</summary>
    void ReconcileWithDisk()
    {
        var differing = Files.GetFiles(folder, ["*"]).Select(static path => Path.GetFileName(path)).ToHashSet();
        differing.Remove(IndexFileName);
        differing.SymmetricExceptWith(entries.Keys);
        foreach (var key in differing) RemoveEntry(key);
    }

    void Evict()
    {
        foreach (var entry in Fits() ? [] : entries.Values.OrderBy(static entry => entry.lastUse).ToArray())
            if (!Fits()) RemoveEntry(entry.key);

        bool Fits() => totalBytes <= MaxBytes && entries.Count <= MaxEntries;
    }

    void Use(Entry entry) => (entry.lastUse, dirty) = (++clock, true);

    void RemoveEntry(string key)
    {
        Files.SafeDelete(PathFor(key));
        if (entries.Remove(key, out var entry)) totalBytes -= entry.size;
        dirty = true;
    }

    void SaveIndex()
    {
        lock (_turn)
        {
            if (enabled != true || !dirty) return;
            Files.SafeWriteAllText(PathFor(IndexFileName), RecordJson.Write(new Index { clock = clock, entries = [.. entries.Values] }));
            dirty = false;
        }
    }
}
