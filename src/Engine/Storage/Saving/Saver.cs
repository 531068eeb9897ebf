using System.Collections.Concurrent;

namespace Spindrift.Engine;

/// <summary>Decides when a game saves. Only one pass runs at a time, so that older content never overwrites newer.</summary>
sealed class Saver(Game game)
{
    readonly List<SaveFile> _files = [];
    readonly ConcurrentQueue<SaveTrouble> _untold = new();
    volatile bool _isAsked, _isStopped;
    SavePass? _underWay;

    /// <summary>Why the last pass failed; null if it succeeded.</summary>
    SaveTroubleKind? _refusal;
    double _retryAt;

    internal event Action<SaveTrouble>? Trouble;

    internal SaveDisk Disk { get; } = new(game.Devices.Storage);

    internal bool IsBusy => _underWay != null || _isAsked && !_isStopped && _refusal is null;

    internal bool IsStopped
    {
        get => _isStopped;
        set
        {
            _isStopped = value;
            Disk.Flush();
        }
    }

    internal void Join(SaveFile file)
    {
        lock (_files)
        {
            _files.RemoveAll(other => other.Name == file.Name);
            _files.Add(file);
        }
    }

    internal void Ask() => _isAsked = true;

    internal void Report(SaveTrouble trouble)
    {
        Log.Error(trouble.ToString());
        _untold.Enqueue(trouble);
    }

    /// <summary>Called at the end of every frame.</summary>
    internal void Step()
    {
        while (Trouble != null && _untold.TryDequeue(out var trouble)) Events.Tell(Trouble, trouble);
        if (_isAsked && _underWay is null && !_isStopped && game.Clock.Real >= _retryAt) SaveOnWorker();
    }

    internal bool SaveNow()
    {
        game.MainThread.Check();
        End(_underWay);
        Ask();
        if (_isStopped) return false;
        var pass = Begin();
        End(pass);
        return pass?.Fault is null;
    }

    void SaveOnWorker()
    {
        if (Begin() is not { } pass) return;
        game.MainThread.Work(
            () =>
            {
                Disk.Flush();
                return pass;
            },
            End);
    }

    SavePass? Begin()
    {
        _isAsked = false;
        List<SaveFile> due;
        lock (_files) due = _files.FindAll(static file => file.IsDue);
        if (due.Count == 0) return null;
        var pass = _underWay = new SavePass(due);
        if (pass.Fault is null) Disk.Give(pass);
        return pass;
    }

    /// <summary>
    /// Ends a pass, waiting for the disk if necessary. It may have ended already, when a save could not wait for the worker.
    /// </summary>
    void End(SavePass? pass)
    {
        if (pass is null || pass != _underWay) return;
        Disk.Flush();
        _underWay = null;
        if (pass.Fault is { } fault) Refuse(pass, fault);
        else (_refusal, _retryAt) = (null, 0);
        foreach (var file in pass.Files) file.Hear(pass.Fault is null);
    }

    void Refuse(SavePass pass, Exception fault)
    {
        var kind = Storage.IsDiskFull(fault) ? SaveTroubleKind.DiskFull : SaveTroubleKind.Refused;
        if (kind != _refusal) Report(new SaveTrouble(kind, string.Join(", ", pass.Files.Select(static file => file.Name)), fault.Message));
        (_refusal, _retryAt) = (kind, game.Clock.Real + Saving.RetrySeconds);
        Ask();
    }
}
