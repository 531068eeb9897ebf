namespace Spindrift.Engine;

/// <summary>
/// How saved files lie in the storage. A pass writes each content beside its file, then a mark that names them all, and only then
/// replaces the files. Whoever finds the mark finishes the pass; without it the pass never was. Any thread may come here, one at a time.
/// </summary>
/// <remarks>
/// Each file is written twice, and its last good copy is the twin from the same pass. An older one would be a save behind the other
/// files: a price without its goods, or news from the server without the note that they have arrived.
/// </remarks>
sealed class SaveDisk(IStorage storage)
{
    const string Mark = "save.complete", Next = ".next", LastGood = ".last";

    readonly Lock _turn = new();
    volatile SavePass? _given;

    /// <summary>No mark is left, from an earlier start or from a pass that failed halfway.</summary>
    bool _isSettled;

    internal void Give(SavePass pass) => _given = pass;

    /// <summary>Afterwards the pass that was given is written or has failed, here or on the thread that came first.</summary>
    internal void Flush()
    {
        lock (_turn)
        {
            if (_given is not { } pass) return;
            try
            {
                Write(pass);
            }
            catch (Exception e)
            {
                pass.Fault = e;
            }
            _given = null;
        }
    }

    internal (T? Value, SaveTrouble? Trouble) Read<T>(string name, Func<string, T?> check) where T : class
    {
        try
        {
            lock (_turn)
            {
                Flush();
                Settle();
                storage.Delete(name + Next);
                storage.Delete(name + LastGood + Next);
                // A file that is gone was wiped, and must not come back.
                if (!storage.Exists(name))
                {
                    storage.Delete(name + LastGood);
                    return (null, null);
                }
            }
            var found = Try(name, check);
            if (found.Value != null) return (found.Value, null);
            var good = Try(name + LastGood, check);
            lock (_turn) Replace(name, found.Content, good.Value is null ? null : good.Content);
            var kind = good.Value is null ? SaveTroubleKind.BegunAnew : SaveTroubleKind.Restored;
            return (good.Value, new SaveTrouble(kind, name, found.Cause));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return (null, new SaveTrouble(SaveTroubleKind.OutOfReach, name, e.Message));
        }
    }

    internal void Erase(string name)
    {
        lock (_turn)
        {
            Flush();
            Settle();
            storage.Delete(name);
            storage.Delete(name + LastGood);
        }
    }

    void Write(SavePass pass)
    {
        Settle();
        List<string> names = [];
        _isSettled = false;
        try
        {
            foreach (var (file, content) in pass.Contents)
            {
                foreach (var name in new[] { file, file + LastGood })
                {
                    names.Add(name);
                    storage.Write(name + Next, content);
                }
            }
            storage.Write(Mark, string.Join('\n', names));
        }
        catch
        {
            foreach (var name in names) storage.Delete(name + Next);        // on a full disk they would only take up room
            throw;
        }
        Finish(names);
    }

    void Settle()
    {
        if (_isSettled) return;
        // Only what lies there can be meant, whatever a damaged mark says.
        if (storage.ReadBytes(Mark) is { } mark)
        {
            var waiting = storage.Names().ToHashSet();
            Finish(System.Text.Encoding.UTF8.GetString(mark).Split('\n').Where(name => waiting.Contains(name + Next)));
        }
        _isSettled = true;
    }

    void Finish(IEnumerable<string> names)
    {
        foreach (var name in names) storage.Move(name + Next, name);
        storage.Delete(Mark);
        _isSettled = true;
    }

    (T? Value, byte[]? Content, string Cause) Try<T>(string name, Func<string, T?> check) where T : class
    {
        byte[]? content = null;
        try
        {
            content = storage.ReadBytes(name);
            if (content is null or []) return (null, content, "It is empty.");
            return (check(Storage.TextOf(content)), content, "It is not ours.");
        }
        catch (Exception e)
        {
            return (null, content, e.Message);
        }
    }

    /// <summary>The damaged file is copied where that can be done, so that there is no moment without one.</summary>
    void Replace(string name, byte[]? damaged, byte[]? good)
    {
        if (good is null)
        {
            storage.SetAside(name + LastGood);
            storage.SetAside(name);
            return;
        }
        if (damaged is null) storage.SetAside(name);
        else storage.Write(Storage.NameAside(name, storage.Exists), damaged);
        storage.Write(name, good);
    }
}
