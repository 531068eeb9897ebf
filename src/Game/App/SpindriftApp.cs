using System.Diagnostics;
using Spindrift.Lobby;

namespace Spindrift.App;

/// <summary>Runs the application in a game: its features, connected services and start.</summary>
public sealed class SpindriftApp
{
    const string Preloader = "Preloader";

    /// <param name="features">The features to run; null for all in <see cref="FeatureList"/>.</param>
    public SpindriftApp(IEnumerable<Feature>? features = null)
    {
        Resolver.D = new DIResolver();
        Features.Declare(features ?? FeatureList.All());
        Loading = new LoaderView { Prelude = [new OrbiskPreloaderLoader(), new ObsidiaIniter()], Blocks = Blocks };
    }

    /// <summary>The first scene after loading.</summary>
    public string Scene { get; init; } = LobbyContext.Name;

    /// <summary>Whether to ask for the player's consent on the first launch. Leave it off for tests, tools and screenshots.</summary>
    public bool AsksForConsent { get; init; }

    /// <summary>Whether new players see tutorials. Off by default for tests, tools and screenshots.</summary>
    public bool ShowsTutorials { get; init; }

    /// <summary>Called when all services are loaded but the scene is not. Tests and tools set up their player here.</summary>
    public Action? Loaded { get; init; }

    public LoaderView Loading { get; }

    /// <summary>Whether the start is in progress and does not wait for the player.</summary>
    public bool IsLoading
    {
        get
        {
            if (Loading is not { IsFinished: false, Failure: null }) return false;
            foreach (var feature in Features.All)
                if (feature.WaitsForPlayer) return false;
            return true;
        }
    }

    /// <summary>Adds a service from outside the game, such as an ad network. It takes precedence over those of features.</summary>
    public SpindriftApp Connect<T>(T service) where T : class
    {
        Resolver.D!.Register<T>(service);
        return this;
    }

    /// <summary>Shows the loading screen. Everything else happens in the following frames.</summary>
    public void Begin()
    {
        Sdk.SdkFeature.AsksForConsent = AsksForConsent;
        Tutorials.AreShown = ShowsTutorials;
        ScenesContainer.Instance.Add(new SceneDescription(Preloader, SceneType.Preloader), () => LoadingScreen.Build(Loading));
        Game.Current.Begin(Preloader);
    }

    /// <summary>
    /// Runs the frames of the start, for tests and tools. Returns true once the scene is loaded, and false if the start has failed.
    /// </summary>
    public bool BeginAndLoad()
    {
        Begin();
        return GoOnLoading();
    }

    /// <summary>
    /// Runs frames until the start has ended. They are not slowed down to real time unless the start takes long, and workers are waited
    /// for, so that no time limit is reached sooner than it would be for a player.
    /// </summary>
    public bool GoOnLoading()
    {
        const int FreeFrames = 30;
        const float Frame = 1 / 60f;
        TimeSpan longWork = TimeSpan.FromSeconds(0.25), longStart = TimeSpan.FromMinutes(3);
        var (game, begun) = (Game.Current, Stopwatch.GetTimestamp());
        for (var frame = 0; !Loading.IsFinished && Loading.Failure is null && !game.IsQuitting; frame++)
        {
            if (Stopwatch.GetElapsedTime(begun) > longStart) throw new TimeoutException("The start comes to no end");
            var isIdle = game.MainThread.AwaitWorkers(longWork);
            if (isIdle && frame > FreeFrames) Thread.Sleep(TimeSpan.FromSeconds(Frame));
            game.Step(isIdle ? Frame : (float)longWork.TotalSeconds);
            game.EndFrame(isSeen: false);
        }
        return Loading.IsFinished;
    }

    IReadOnlyList<LoadingStage>[] Blocks()
    {
        var blocks = new LoadingBlocks();
        blocks.Services.Add(new ServicesLoadingStage(MakeLoader));
        foreach (var feature in Features.All) feature.AddTo(blocks);
        return blocks.EndingWith(new SceneLoadingStage(Scene));
    }

    Loader MakeLoader()
    {
        var loader = new TemplateLoader();
        if (Loaded != null) loader.successLoadingEventHandler += Loaded;
        return loader;
    }
}
