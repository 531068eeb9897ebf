using System.Collections.Concurrent;
using System.Text;

namespace Spindrift.Engine;

/// <summary>
/// How saved files lie in the storage. A pass writes each content beside its file, then a mark that lists
/// them all, and only then replaces the files. If the game ends in between, the next start finishes the
/// pass if the mark exists, and otherwise ignores it. Any thread may call; one at a time is let in.
/// </summary>
/// <remarks>
/// Each file is written twice, and its last good copy is the twin from the same pass. An older copy would not match the other files: a
/// price without its goods, or news from the server without the note that they have arrived. Erasing deletes the twin first, so a file
/// that is missing beside its twin is damaged.
/// <para>A file that cannot be replaced, because it is read-only or another program holds it, stays in the mark. The content beside it
/// is used until a later pass or start can replace the file.</para>
/// </remarks>
sealed class SaveDisk(IStorage storage)
{
    const string Mark = "save.complete", Next = ".next", LastGood = ".last";

    // Marks a file in the list whose new content has this sign in its name, because the usual name was taken.
    const char Further = '~';

    readonly Lock _turn = new();
    volatile SavePass? _given;

    /// <summary>Names of the files that this game has read or written, and not erased.</summary>
    readonly ConcurrentDictionary<string, bool> _stored = [];

    /// <summary>
    /// For each file that could not be replaced yet: where its new content lies. Null until the mark of an earlier start has been read.
    /// </summary>
    Dictionary<string, string>? _waiting;

    /// <summary>
    /// Whether the mark names exactly the waiting files. If it names more, nothing may be written
    /// to those places, or a crash would make half a pass count.
    /// </summary>
    bool _isMarkExact;

    internal void Give(SavePass pass) => _given = pass;

    /// <summary>Writes the pending pass, or waits for the thread that is writing it.</summary>
    internal void Flush()
    {
        lock (_turn)
        {
            if (_given is not { } pass) return;
            try
            {
                Write(pass.Contents.SelectMany(static made => InTwo(made.Name, made.Make())));
                foreach (var (name, _) in pass.Contents) _stored[name] = true;
            }
            catch (Exception e)
            {
                pass.Fault = e;
            }
            _given = null;
        }
    }

    /// <summary>Whether a file that this game has stored, or its twin, has been deleted from outside.</summary>
    internal bool HasLost(string name) => _stored.ContainsKey(name) && !(storage.Exists(name) && storage.Exists(name + LastGood));

    internal (T? Value, SaveTrouble? Trouble) Read<T>(string name, Func<string, T?> check) where T : class
    {
        try
        {
            lock (_turn)
            {
                Flush();
                var waiting = Settle();
                string[] files = [name, name + LastGood];
                foreach (var file in files.Where(file => !waiting.ContainsKey(file))) Succeeds(() => storage.Delete(file + Next));
                if (!files.Any(file => storage.Exists(PlaceOf(file)))) return (null, null);
            }
            var (value, content, cause) = Try(name, check);
            SaveTrouble? trouble = null;
            if (value is null)
            {
                (value, var good, _) = Try(name + LastGood, check);
                lock (_turn) Replace(name, content, value is null ? null : good);
                trouble = new SaveTrouble(value is null ? SaveTroubleKind.BegunAnew : SaveTroubleKind.Restored, name, cause);
            }
            if (value != null) _stored[name] = true;
            return (value, trouble);
        }
        catch (Exception e) when (IsRefusal(e))
        {
            return (null, new SaveTrouble(SaveTroubleKind.OutOfReach, name, e.Message));
        }
    }

    internal void Erase(string name)
    {
        lock (_turn)
        {
            Flush();
            var waiting = Settle();
            _stored.TryRemove(name, out _);
            foreach (var file in new[] { name + LastGood, name })
            {
                storage.Delete(file);
                if (!waiting.Remove(file, out var place)) continue;
                _isMarkExact = false;
                storage.Delete(place);
            }
        }
    }

    static IEnumerable<(string Name, byte[] Content)> InTwo(string name, byte[] content) => [(name, content), (name + LastGood, content)];

    static bool IsRefusal(Exception e) => e is IOException or UnauthorizedAccessException;

    static bool Succeeds(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception e) when (IsRefusal(e))
        {
            return false;
        }
    }

    /// <summary>
    /// Writes all contents or none. If a file cannot be replaced yet, its new content stays beside it and is read from there.
    /// </summary>
    void Write(IEnumerable<(string Name, byte[] Content)> contents)
    {
        var before = Settle();
        RenewMark();
        var (waiting, written) = (new Dictionary<string, string>(before), new List<string>());
        try
        {
            foreach (var (name, content) in contents) written.Add(waiting[name] = PutBeside(name, content));
            WriteMark(waiting);
        }
        catch
        {
            foreach (var place in written) Succeeds(() => storage.Delete(place));       // on a full disk they would only take up room
            throw;
        }
        _waiting = waiting;
        foreach (var old in before.Values.Except(waiting.Values)) Succeeds(() => storage.Delete(old));
        Settle();
    }

    string PutBeside(string name, byte[] content)
    {
        for (var entry = name; ; entry += Further)
        {
            var place = entry + Next;
            if (_waiting!.GetValueOrDefault(name) == place) continue;
            try
            {
                storage.Write(place, content);
                return place;
            }
            catch (Exception e) when (IsRefusal(e) && !Storage.IsDiskFull(e) && storage.Exists(place))
            {
                // That place cannot be written to either.
            }
        }
    }

    /// <summary>Finishes the last pass as far as possible and returns what is still waiting.</summary>
    Dictionary<string, string> Settle()
    {
        _waiting ??= ReadMark();
        foreach (var (name, place) in _waiting)
        {
            if (storage.Exists(place) && !Succeeds(() => storage.Move(place, name))) continue;
            _waiting.Remove(name);
            _isMarkExact = false;
        }
        Succeeds(RenewMark);
        return _waiting;
    }

    Dictionary<string, string> ReadMark()
    {
        var waiting = new Dictionary<string, string>();
        if (storage.ReadBytes(Mark) is not { } mark) return waiting;
        // A damaged mark may name files that do not exist.
        var lying = storage.Names().ToHashSet();
        foreach (var entry in Encoding.UTF8.GetString(mark).Split('\n'))
            if (lying.Contains(entry + Next)) waiting[entry.TrimEnd(Further)] = entry + Next;
        return waiting;
    }

    void RenewMark()
    {
        if (_isMarkExact) return;
        if (_waiting!.Count > 0) WriteMark(_waiting);
        else storage.Delete(Mark);
        _isMarkExact = true;
    }

    void WriteMark(Dictionary<string, string> waiting) =>
        storage.Write(Mark, string.Join('\n', waiting.Values.Select(static place => place[..^Next.Length])));

    string PlaceOf(string name) => _waiting!.GetValueOrDefault(name, name);

    (T? Value, byte[]? Content, string Cause) Try<T>(string name, Func<string, T?> check) where T : class
    {
        byte[]? content = null;
        try
        {
            lock (_turn) content = storage.ReadBytes(PlaceOf(name));
            if (content is null) return (null, content, "It is missing.");
            if (content is []) return (null, content, "It is empty.");
            return (check(Storage.TextOf(content)), content, "It is not ours.");
        }
        catch (Exception e)
        {
            return (null, content, e.Message);
        }
    }

    /// <summary>
    /// Replaces a damaged file by the good one. The damaged one is copied aside if possible, so that there is always a file.
    /// </summary>
    void Replace(string name, byte[]? damaged, byte[]? good)
    {
        if (good is null)
        {
            storage.SetAside(PlaceOf(name + LastGood));
            storage.SetAside(PlaceOf(name));
            return;
        }
        // If the system does not allow this, the twin holds the content until the next save.
        Succeeds(() =>
        {
            if (damaged is null) storage.SetAside(name);
            else storage.Write(Storage.NameAside(name, storage.Exists), damaged);
            Write([(name, good)]);
        });
    }
}
