using System.Diagnostics;
using Spindrift.Lobby;

namespace Spindrift.App;

/// <summary>The application in the running game: its features, what it is connected to, and its start.</summary>
public sealed class SpindriftApp
{
    const string Preloader = "Preloader";

    /// <param name="features">Null: all of <see cref="FeatureList"/>.</param>
    public SpindriftApp(IEnumerable<Feature>? features = null)
    {
        Resolver.D = new DIResolver();
        Features.Declare(features ?? FeatureList.All());
        Loading = new LoaderView { Prelude = [new OrbiskPreloaderLoader(), new ObsidiaIniter()], Blocks = Blocks };
    }

    /// <summary>Where the start leads.</summary>
    public string Scene { get; init; } = LobbyContext.Name;

    /// <summary>A player sits before it, whom a first launch asks for consent. Tests, tools and pictures are not asked.</summary>
    public bool AsksForConsent { get; init; }

    /// <summary>A newcomer is led by the hand. Tests, tools and pictures are left alone unless they ask for it.</summary>
    public bool ShowsTutorials { get; init; }

    /// <summary>Every service is there, and the scene is not yet: the moment in which a test or a tool invents its player.</summary>
    public Action? Loaded { get; init; }

    public LoaderView Loading { get; }

    /// <summary>The start goes on, and has nobody but itself to wait for.</summary>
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

    /// <summary>Hands over something that lives outside of the game, such as an ad network. It counts before any feature's own.</summary>
    public SpindriftApp Connect<T>(T service) where T : class
    {
        Resolver.D!.Register<T>(service);
        return this;
    }

    /// <summary>Wakes the loading screen. Everything else happens in the frames that follow.</summary>
    public void Begin()
    {
        Sdk.SdkFeature.AsksForConsent = AsksForConsent;
        Tutorials.AreShown = ShowsTutorials;
        ScenesContainer.Instance.Add(new SceneDescription(Preloader, SceneType.Preloader), () => LoadingScreen.Build(Loading));
        Game.Current.Begin(Preloader);
    }

    /// <summary>For tests and tools: plays the frames of the start. True once its scene is there, false when it has failed.</summary>
    public bool BeginAndLoad()
    {
        Begin();
        return GoOnLoading();
    }

    /// <summary>
    /// Frames cost no time while the start has only itself to wait for. Workers are waited for, and a start that takes longer
    /// goes by the clock on the wall, so that no limit runs out sooner than it would for a player.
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
