namespace Spindrift.Lobby;

/// <summary>Adds the check for a newer version, the rules for applying server data, and tools for developers and testers.</summary>
sealed class LobbyServicesFeature : Feature
{
    bool _hasChecked;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("progress-tools", ToolsScene),
        ("progress-tools-clear", static () => ToolsScene().With(GalleryStage.Does(ProgressToolsPopup.AskToClear, after: 1))),
    ];

    public override void Declare(Scenes scenes) => PopupsList.Add<ProgressToolsPopup>();

    public override void AddTo(LoadingBlocks loading) => loading.Commands.Add(new ProgressAppDataReplacer());

    public override void Init()
    {
        Services.Add<IServerSyncAllowanceContainer>(Services.Add(new OperationAllowanceContainer()));
        if (DebugModel.EnableTimeScaleView) Services.Add(new TimeScaleView());
        var updates = Services.Add(new UpdateChecker());
        SettingsRows.Add(new SettingsRow(25, Icons.Up, "update_now", updates.OnUpdateClicked) { IsShown = () => updates.IsUpdateRequired });
        if (DebugModel.ShowDebugUI) SettingsRows.Add(new SettingsRow(90, Icons.TabWorkshop, "tools", OpenTools) { LeadsOn = true });
    }

    /// <summary>Checks for a newer version once per launch, and not behind the loading screen.</summary>
    public override void AddTo(LobbyLayers lobby)
    {
        if (_hasChecked || CustomBuildSettings.Instance.offlineBuild) return;
        _hasChecked = true;
        Resolver.Need<UpdateChecker>().StartChecking();
    }

    static void OpenTools() => Popups.Open<ProgressToolsPopup>();

    /// <summary>A scene with the tools as they appear in a developer's build.</summary>
    static SceneObject ToolsScene()
    {
        DebugModel.Init(DebugModel.Settings.debugWithoutLogs);
        return LobbyPopupsFeature.Opening(nameof(ProgressToolsPopup));
    }
}
