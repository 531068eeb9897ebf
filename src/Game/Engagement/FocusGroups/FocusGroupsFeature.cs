namespace Spindrift.Engagement;

/// <summary>Moves players between test groups. Parameters, levels and server define how the groups differ.</summary>
sealed class FocusGroupsFeature : Feature
{
    /// <summary>The highest group with content. The server cannot move players to higher ones.</summary>
    const int LastGroup = 3;

    /// <summary>The longest time in real seconds that the start waits for a move that began with the login.</summary>
    const float Patience = 3;

    bool _hasProducts = true;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("focus-group", Choice)];

    public override void Declare(Scenes scenes) => CustomBuildSettings.Instance.maxFocusGroupId = LastGroup;

    public override void AddTo(LoadingBlocks loading)
    {
        loading.Choices.Add(new ChooseFocusGroupStage());
        loading.Changes.Add(new FirebaseChangeFGLoadingStage());
    }

    public override void Init()
    {
        if (D.I<BaseServerApiManager>() is { } clients && BaseServerApiManager.Find<IAuthorizationServerApi>() is { } session)
            clients.RegistrateServerApi(new CommonFocusGroupsServerApi(session, clients.HostUrl));
        Services.Add<IFocusGroupController>(Services.Add(new FocusGroupController()));
    }

    /// <summary>Restores the saved products of the group, unless a move in progress will load new ones.</summary>
    public override void AfterPlayer() =>
        _hasProducts = Resolver.Need<FocusGroupController>().HasShifted || KeptProducts.Restore(FocusGroupProductsUpdater.LoadedModels!);

    public override IEnumerator CatchUp()
    {
        if (!_hasProducts) Services.Add(new FocusGroupProductsLoader());
        return Moved(until: Time.Real + Patience);
    }

    /// <summary>Waits until no move is in progress and the parameters are loaded, but not longer than the given real time.</summary>
    internal static IEnumerator Moved(double until)
    {
        var (groups, parameters) = (Resolver.Need<FocusGroupController>(), Resolver.Need<ServerJsonParametersManager>());
        while ((groups.LoadingInProgress || !parameters.IsLoaded) && Time.Real < until) yield return null;
    }

    static SceneObject Choice()
    {
        CustomBuildSettings.Instance.isForceFocusGroup = true;
        var screen = LoadingScreen.Build(new LoaderView { Blocks = static () => [[], [new ChooseFocusGroupStage()], [new Waiting()]] });
        screen.OutlivesScenes = false;
        return screen;
    }

    sealed class Waiting : LoadingStage
    {
        public override void StartStage() { }
    }
}
