using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Brings files that the game ships to where it can change them.</summary>
public partial class FileUtils
{
    /// <summary>How often a file is written before the player hears that it does not work.</summary>
    const int COPY_ATTEMPTS = 10;

    static readonly TimeSpan s_pauseBeforeLastLook = TimeSpan.FromMilliseconds(200);

    /// <summary>Between full paths. The callback hears in a later frame whether it worked, also when another scene is shown by then.</summary>
    public void CopyFileFromBundleToSandbox(string source, string destination, bool isByteFile, Action<bool>? completed) =>
        CoroutineRunner.ImmortalInstance?.RunCoroutine(CopyDBToSandBox(source, destination, isByteFile, completed));

    /// <summary>The same as a routine. Every file is copied byte for byte.</summary>
    public IEnumerator CopyDBToSandBox(string source, string destination, bool isByteFile, Action<bool>? completed)
    {
        bool? isCopied = null;
        FileTurns.Later(Path.GetFullPath(destination), () => Copy(source, destination), result => isCopied = result);
        while (isCopied is null) yield return null;
        completed?.Invoke(isCopied.Value);
    }

    /// <summary>For workers, who wait for the end. Whether the file is there then, they see for themselves.</summary>
    public void CopyFileFromBundleToSandBoxSync(string source, string destination) => Copy(source, destination);

    /// <summary>Looks whether the file can be read afterwards; other programs may still hold on to it for a moment.</summary>
    public virtual void WriteCopiedFile(string destination, byte[] content)
    {
        WriteAllBytes(destination, content);
        try
        {
            ReadAllBytes(destination);
        }
        catch (IOException)
        {
            Thread.Sleep(s_pauseBeforeLastLook);
            ReadAllBytes(destination);
        }
    }

    bool Copy(string source, string destination)
    {
        if (TryRead(source) is not { } content) return false;
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                WriteCopiedFile(destination, content);
                return true;
            }
            catch (Exception e) when (attempt == COPY_ATTEMPTS)
            {
                Log.Error($"{Path.GetFileName(destination)} could not be copied: {e.Message}");
                Toast.Log(Localization.Get("error_db_copying"), Toast.LogLevel.Error);
                return false;
            }
            catch (Exception)
            {
                // Once more.
            }
        }
    }

    byte[]? TryRead(string source)
    {
        try
        {
            return ReadAllBytes(source);
        }
        catch (Exception e)
        {
            Log.Warning($"There is no {Path.GetFileName(source)} to copy: {e.Message}");
            return null;
        }
    }
}
