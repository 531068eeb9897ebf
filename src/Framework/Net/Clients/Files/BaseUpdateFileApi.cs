/*
 * Downloads text and binary files from addresses that are used as given, without the host address
 * in front. Both kinds go through Download, which ends each finished transfer in either the
 * success or the failure callback. Subclasses decide where a metafile is found.
 */
namespace Spindrift.Framework;

/// <summary>Downloads newer versions of the game's data files. It needs no session.</summary>
public interface IUpdateFileApi : IServerApi
{
    void DownloadMetafile(string fileName, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback);

    void DownloadTextFile(string fileUrl, Action<string> successCallback, Action<ServerApiError> failCallback);

    void DownloadBinaryFile(string fileUrl, Action<byte[]> successCallback, Action<ServerApiError> failCallback);
}

public abstract class BaseUpdateFileApi(string hostUrl) : BaseServerApi(hostUrl), IUpdateFileApi
{
    public abstract void DownloadMetafile(string fileName, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback);

    public virtual void DownloadTextFile(string fileUrl, Action<string> successCallback, Action<ServerApiError> failCallback) =>
        Download(fileUrl, static file => file.Text, successCallback, failCallback);

    /// <summary>
    /// An empty body is turned into null, which Download treats as a failure, so the success
    /// callback does not get an empty array.
    /// </summary>
    public virtual void DownloadBinaryFile(string fileUrl, Action<byte[]> successCallback, Action<ServerApiError> failCallback) =>
        Download(fileUrl, static file => file.Bytes.Length > 0 ? file.Bytes : null, successCallback, failCallback);

    static void Download<T>(string url, Func<WebTransfer, T?> read, Action<T> success, Action<ServerApiError> fail) =>
        new WebTransfer(url).Send(file =>
        {
            // The error is checked first, so the content of a failed transfer is not read. A null
            // from the reader counts as a failure even if the transfer had no error.
            if (file.Error is null && read(file) is { } content)
            {
                success(content);
                return;
            }
            Log.Warning(file.Error ?? $"empty file! file url:{url}");
            fail(new ServerApiError(file.Error ?? "", ""));
        });
}
