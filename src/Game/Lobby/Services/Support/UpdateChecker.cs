namespace Spindrift.Lobby;

/// <summary>Asks the content server for the newest version of the game, and tells the player when an update is available.</summary>
public sealed class UpdateChecker : Component, ISceneComponent
{
    public enum CheckerState
    {
        idle = 0,
        gettingInfo = 1,
        toBeAborted = 2,
    }

    public const string ANDROID_VERSION_JSON_NAME = "android_version.json", VERSION_JSON_KEY = "version", MESSAGE_JSON_KEY = "message";

    const float ToastSeconds = 4;

    public string googlePlayUrl = CustomBuildSettings.Instance.storeUrl;

    /// <summary>The version that is compared; by default that of this build.</summary>
    public string appVersion = ApplicationHelper.Version;

    string? _localizedUpdateMessage;

    public static string UpdateInfoUrl => $"{CustomBuildSettings.Instance.AssetServerUrl}/{ANDROID_VERSION_JSON_NAME}";

    public CheckerState State { get; private set; }

    public bool IsUpdateRequired { get; private set; }

    public string StoreUrl => googlePlayUrl;

    public static void DisplayNotification(string? message) => Toast.Log(message, Toast.LogLevel.Warning, ToastSeconds);

    public void StartChecking()
    {
        if (State == CheckerState.idle) Run(InfoDownloadCoroutine());
        else Log.Error($"Cant start update checking, checker is not in idle state {State}");
    }

    public void AbortChecking()
    {
        if (State == CheckerState.gettingInfo) State = CheckerState.toBeAborted;
    }

    public void DisplayNotification()
    {
        if (IsUpdateRequired) DisplayNotification(_localizedUpdateMessage);
    }

    public void OnFail() => State = CheckerState.idle;

    public void OnUpdateNotNeeded() => State = CheckerState.idle;

    public void OnDismissed() => State = CheckerState.idle;

    public void OnUpdateClicked()
    {
        OpenStore();
        State = CheckerState.idle;
    }

    public void OpenStore() => URL.Open(googlePlayUrl);

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(UpdateChecker), this);

    IEnumerator InfoDownloadCoroutine()
    {
        State = CheckerState.gettingInfo;
        var request = new WebTransfer(UpdateInfoUrl).Send();
        try
        {
            while (State != CheckerState.toBeAborted && !request.IsDone) yield return null;
            if (State == CheckerState.toBeAborted) request.Abort();
            else if (request.IsSuccess) TryNotify(request.Text);
            else DebugConsole.Log($"The version file could not be fetched: {request.Error}");
        }
        finally
        {
            State = CheckerState.idle;
        }
    }

    void TryNotify(string answer)
    {
        if (StrictJson.ReadObject(answer.TrimStart('\uFEFF')) is not { } file) Blame($"Failed to parse answer: {answer}");
        else if (!file.ContainsKey(VERSION_JSON_KEY)) Blame("json doesnt have version field");
        else if (!Version.TryParse(file[VERSION_JSON_KEY].Value, out var newest)) Blame("Version string cannot be read");
        else if (StringTools.TryExtractVersion(appVersion, out var own))
        {
            IsUpdateRequired = Version.Parse(own) < newest;
            _localizedUpdateMessage = file[MESSAGE_JSON_KEY][Localization.language]?.Value is { Length: > 0 } message
                ? message
                : Loc.Get("update_available");
            DisplayNotification();
        }
    }
    static void Blame(string fault)
    {
        DebugConsole.Log(fault, LogLevel.Error);
        FileFaults.TellServers(ANDROID_VERSION_JSON_NAME, "nobody hears of a newer version");
    }
}
