namespace Spindrift.Engagement;

/// <summary>Test cohorts: who puts the player into which. What is different in one stands with parameters, levels and server.</summary>
sealed class FocusGroupsFeature : Feature
{
    /// <summary>The highest group that has content. The server cannot move a player beyond it.</summary>
    const int LastGroup = 3;

    /// <summary>Real seconds for which the start waits for a move that the login has begun.</summary>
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

    /// <summary>A move that is under way brings its own products.</summary>
    public override void AfterPlayer() =>
        _hasProducts = Resolver.Need<FocusGroupController>().HasShifted || KeptProducts.Restore(FocusGroupProductsUpdater.LoadedModels!);

    public override IEnumerator CatchUp()
    {
        if (!_hasProducts) Services.Add(new FocusGroupProductsLoader());
        return Moved(until: Time.Real + Patience);
    }

    /// <summary>Until no move is under way and the parameters are those of the group.</summary>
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
