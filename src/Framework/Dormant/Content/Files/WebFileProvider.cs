/*
 * Three outcomes of the base class's copy from the bundle lead to TryRunUpdateFileFromWeb, which
 * looks up the server and asks it for the file's metafile. Download compares the version given
 * there with the local one and fetches the content as text or bytes. OnDownloadingSuccess writes
 * the content and records the new version and status once the write has succeeded. Incomplete
 * metafiles, failed requests and failed writes end in Failed.
 */
namespace Spindrift.Dormant;

/// <summary>
/// Requests a newer file from the game server, unless the copy already has the packaged version. It asks once, and not at all in a build
/// without a server.
/// </summary>
public sealed class WebFileProvider(
    string srcFileName, string dstFileName, FileUtils.FileContentType fileContentType, int bundleFileVersion)
    : BundleToSandboxFileProvider(srcFileName, dstFileName, fileContentType, bundleFileVersion)
{
    /// <summary>Whether an update was due but the build has no server to request it from.</summary>
    public bool isRunUpdate { get; private set; }

    public static void StoreFile(string key, byte[] bytes) => Preferences.Set(key, System.Text.Encoding.UTF8.GetString(bytes));

    protected override void OnUpdateFromBundleFail()
    {
        base.OnUpdateFromBundleFail();
        TryRunUpdateFileFromWeb();
    }

    protected override void OnCopySuccess()
    {
        base.OnCopySuccess();
        TryRunUpdateFileFromWeb();
    }

    protected override void OnCopyFail()
    {
        // The server is tried before the base class hears of the failure. With a server, the
        // callbacks decide the final status; base.OnCopyFail runs only without one.
        TryRunUpdateFileFromWeb();
        if (isRunUpdate) base.OnCopyFail();
    }

    void TryRunUpdateFileFromWeb()
    {
        var server = BaseServerApiManager.Find<IUpdateFileApi>();
        isRunUpdate = server is null;
        if (server is null) return;
        DebugConsole.Log($"begin to copy {FileName} from web");
        server.DownloadMetafile(FileName, metafile => Download(server, metafile), _ => Failed());
    }

    void Download(IUpdateFileApi server, JSONNode metafile)
    {
        if (metafile.Member("fileVersion")?.AsInt is not { } version || metafile.Member("fileUrl")?.Value is not { } url)
        {
            Log.Warning($"bad json! json:{metafile.ToString()}");
            Failed();
            return;
        }
        // An available copy at version 5 is kept if the server offers 5 or 4, and replaced if it
        // offers 6. A copy that is not available is downloaded whatever its version.
        if (CurrentFileStatus == FileStatus.Available && sandboxFileVersion >= version) return;
        if (FileOpArgs.fileContentType == FileUtils.FileContentType.textData)
            server.DownloadTextFile(url, text => OnDownloadingSuccess(text, version), _ => Failed());
        else server.DownloadBinaryFile(url, bytes => OnDownloadingSuccess(bytes, version), _ => Failed());
    }

    void OnDownloadingSuccess(object content, int version)
    {
        FileUtils.Instance.WriteInFile(FileOpArgs, Written, content);

        void Written(bool isWritten)
        {
            if (!isWritten)
            {
                Failed();
                return;
            }
            DebugConsole.Log($"copy {FileName} from web : success");
            // Set only after a successful write, since Download relies on this number to decide
            // whether the file is already new enough.
            sandboxFileVersion = version;
            Become(FileStatus.Available);
        }
    }

    void Failed()
    {
        Log.Warning($"copy {FileName} from web : fail");
        Become(FileStatus.NotAvailable);
    }
}
