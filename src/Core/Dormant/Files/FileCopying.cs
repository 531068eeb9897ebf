using System.Collections;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Copies packaged files to where the game can change them.</summary>
public static class FileCopying
{
    /// <summary>How often copying is tried before it counts as failed.</summary>
    const int COPY_ATTEMPTS = 10;

    static readonly TimeSpan s_pauseBeforeLastLook = TimeSpan.FromMilliseconds(200);

    /// <summary>
    /// Copies a file between full paths. The callback gets whether it worked, in a later frame and even if another scene is shown by then.
    /// </summary>
    public static void CopyFileFromBundleToSandbox(
        this FileUtils files, string source, string destination, bool isByteFile, Action<bool>? completed) =>
        CoroutineRunner.ImmortalInstance?.RunCoroutine(files.CopyDBToSandBox(source, destination, isByteFile, completed));

    /// <summary>A routine that copies a file between full paths, byte for byte.</summary>
    public static IEnumerator CopyDBToSandBox(
        this FileUtils files, string source, string destination, bool isByteFile, Action<bool>? completed)
    {
        bool? isCopied = null;
        FileTurns.Later(Path.GetFullPath(destination), () => Copy(files, source, destination), result => isCopied = result);
        while (isCopied is null) yield return null;
        completed?.Invoke(isCopied.Value);
    }

    /// <summary>Copies a file and waits for the end. For worker threads; it does not report failures.</summary>
    public static void CopyFileFromBundleToSandBoxSync(this FileUtils files, string source, string destination) =>
        Copy(files, source, destination);

    /// <summary>Writes a copied file and checks that it can be read, since other programs may lock it for a moment.</summary>
    public static void WriteCopiedFile(this FileUtils files, string destination, byte[] content)
    {
        files.WriteAllBytes(destination, content);
        try
        {
            files.ReadAllBytes(destination);
        }
        catch (IOException)
        {
            Thread.Sleep(s_pauseBeforeLastLook);
            files.ReadAllBytes(destination);
        }
    }

    static bool Copy(FileUtils files, string source, string destination)
    {
        if (TryRead(files, source) is not { } content) return false;
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                files.WriteCopiedFile(destination, content);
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
                // Tries once more.
            }
        }
    }

    static byte[]? TryRead(FileUtils files, string source)
    {
        try
        {
            return files.ReadAllBytes(source);
        }
        catch (Exception e)
        {
            Log.Warning($"There is no {Path.GetFileName(source)} to copy: {e.Message}");
            return null;
        }
    }
}
