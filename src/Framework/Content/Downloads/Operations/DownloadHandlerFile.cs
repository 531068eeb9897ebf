namespace Spindrift.Framework;

/// <summary>Writes a download to a temporary file, which gets its final name when complete. Safe on any thread.</summary>
[System.Diagnostics.CodeAnalysis.SuppressMessage("Design", "CA1001", Justification = "Cleanup closes the writer")]
public sealed class DownloadHandlerFile(string path)
{
    readonly string _tempPath = path + ".temp";
    readonly Lock _turn = new();
    DownloadHandlerFileWriter? _fileWriter;
    string _hash = "";
    bool _isOver;

    /// <summary>Stores some bytes. Returns false if that failed, which ends the download.</summary>
    public bool ReceiveData(ReadOnlySpan<byte> data)
    {
        lock (_turn)
        {
            if (_isOver) return false;
            try
            {
                if (_fileWriter is null) Directory.CreateDirectory(Path.GetDirectoryName(_tempPath)!);
                (_fileWriter ??= new DownloadHandlerFileWriter(_tempPath)).Write(data);
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Report(e);
                return false;
            }
        }
    }

    /// <summary>Waits until everything is written, and throws if that failed. An empty download creates no file.</summary>
    public void CompleteContent()
    {
        lock (_turn)
        {
            if (_isOver || _fileWriter is null) return;
            _isOver = true;
            _fileWriter.Close();
            File.Move(_tempPath, path, overwrite: true);
            _hash = AssetBundlePackagePacker.TextOf(_fileWriter.CRC);
        }
    }

    /// <summary>The file's CRC; empty until it is complete.</summary>
    public string GetHash() => _hash;

    /// <summary>Stops writing, and deletes an incomplete file.</summary>
    public void Cleanup()
    {
        lock (_turn)
        {
            _isOver = true;
            if (_fileWriter is null) return;
            _fileWriter.Dispose();
            _fileWriter = null;
            WholeFile.Discard(_tempPath);
        }
    }

    /// <summary>Tells the player about errors that they can solve, such as a full disk, and logs all others.</summary>
    internal static void Report(Exception e)
    {
        const int SharingViolation = 32, WouldBlock = 11;
        var isInUse = e is IOException
            && (OperatingSystem.IsWindows() ? (e.HResult & 0xFFFF) == SharingViolation : e.HResult == WouldBlock);
        var key = Storage.IsDiskFull(e) ? "no_room_on_device" : isInUse ? "loading_error" : null;
        if (key is null) Log.Error($"Error: {e.Message}");
        else Game.Current.MainThread.Post(() => Toast.LogWithConsole(Loc.Get(key), Toast.LogLevel.Error));
    }
}
