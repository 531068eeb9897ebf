namespace Spindrift.Framework;

/// <summary>
/// Fetches a document from the content server, then the file that it names for the focus group. Only what is one whole object
/// replaces the device's copy, and in one step. A request that fails is sent again for as long as it takes.
/// </summary>
public sealed class GameParametersDownloader(string fileName, string overridesKey) : NetworkRequest.NetworkRequestResiver
{
    /// <summary>Real seconds.</summary>
    public const float RetrySeconds = 60;

    /// <summary>The one that counts. Whatever comes of any other is dropped.</summary>
    NetworkRequest? _request;
    GameParametersDownloader? _overridesDownloader;
    Action<bool>? _onDownloadFinished;
    string _focusGroupId = "";

    /// <summary>A request has failed, and waits to be sent again.</summary>
    public bool IsResting { get => field || _overridesDownloader is { IsResting: true }; private set; }

    string CopyName { get => field ?? fileName; init; }

    /// <summary>Tells whether the copy was replaced, unless it is cancelled or started again before that.</summary>
    public void StartDownloading(Action<bool> onDownloadFinished, string focusGroupId)
    {
        Cancel();
        (_onDownloadFinished, _focusGroupId) = (onDownloadFinished, focusGroupId);
        _request = NetworkRequestManager.getInstance().getNetworkRequestInstance();
        _request.send($"{CustomBuildSettings.Instance.AssetServerUrl}/{Uri.EscapeDataString(fileName)}", this);
    }

    public void CancelAndRestartDownloading(Action<bool> onDownloadFinished, string focusGroupId) =>
        StartDownloading(onDownloadFinished, focusGroupId);

    public void Cancel()
    {
        _overridesDownloader?.Cancel();
        (_request, _overridesDownloader, IsResting) = (null, null, false);
    }

    public void onSuccessRequest(NetworkRequest request, string? answer)
    {
        if (request != _request) return;
        var text = (answer ?? "").TrimStart('\uFEFF');      // the mark that some editors put first
        // A gateway in trouble says so in an object of its own, under status 200.
        if (StrictJson.ReadObject(text) is not { } document || document.Count == 1 && document.ContainsKey(BaseServerApi.ErrorJsonField))
        {
            DebugConsole.Log($"Unable to parse {fileName} from server", LogLevel.Error);
            FileFaults.TellServers(fileName, "the one from before counts");
            _onDownloadFinished!(false);
            return;
        }
        var overridesFile = FocusGroupOverrides.FileOf(FocusGroupOverrides.Of(document, overridesKey, _focusGroupId));
        var copy = new FileUtils.FileUtilsOpArgs(FileUtils.StorageType.sandbox, CopyName, FileUtils.FileContentType.textData);
        FileUtils.Instance.WriteInFile(copy, isWritten => Written(request, isWritten, overridesFile), text);
    }

    public void onFailureRequest(NetworkRequest request, NetworkResponse response)
    {
        if (request == _request) CoroutineRunner.ImmortalInstance?.Run(Retry(request));
    }

    void Written(NetworkRequest request, bool isWritten, string? overridesFile)
    {
        if (request != _request) return;
        if (!isWritten) DebugConsole.Log("Unable to copy downloaded parameters", LogLevel.Error);
        if (overridesFile is null)
        {
            _onDownloadFinished!(isWritten);
            return;
        }
        _overridesDownloader = new GameParametersDownloader(overridesFile, overridesKey: "")        // it cannot name yet another
        {
            CopyName = FocusGroupOverrides.CopyOf(overridesFile),
        };
        _overridesDownloader.StartDownloading(_onDownloadFinished!, _focusGroupId);
    }

    IEnumerator Retry(NetworkRequest request)
    {
        IsResting = true;
        yield return Wait.RealSeconds(RetrySeconds);
        if (request != _request) yield break;
        IsResting = false;
        request.Retry();
    }
}
