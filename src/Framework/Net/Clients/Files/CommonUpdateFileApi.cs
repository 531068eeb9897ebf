/*
 * Fetches a metafile from the host by its bare name: "data/levels.json" is requested as
 * "/levels.meta", without folder or old extension.
 */
namespace Spindrift.Framework;

public class CommonUpdateFileApi(string hostUrl) : BaseUpdateFileApi(hostUrl)
{
    public override void DownloadMetafile(string fileName, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendNetworkRequest(
            $"/{Path.GetFileNameWithoutExtension(fileName)}.meta", RequestType.GET, null, new(successCallback, failCallback));
}
