using Spindrift.Level;

namespace Spindrift.App;

/// <summary>The application in the running game: its features, what it is connected to, and its start.</summary>
public sealed class SpindriftApp
{
    /// <param name="features">Null: all of <see cref="FeatureList"/>.</param>
    public SpindriftApp(IEnumerable<Feature>? features = null)
    {
        Resolver.D = new DIResolver();
        Features.Declare(features ?? FeatureList.All());
    }

    /// <summary>Where the start leads.</summary>
    public string Scene { get; init; } = InGameContext.Name;

    /// <summary>Every service is there, and the scene is not yet: the moment in which a test or a tool invents its player.</summary>
    public Action? Loaded { get; init; }

    /// <summary>Hands over something that lives outside of the game, such as an ad network. It counts before any feature's own.</summary>
    public SpindriftApp Connect<T>(T service) where T : class
    {
        Resolver.D!.Register<T>(service);
        return this;
    }

    /// <summary>Wakes the first scene.</summary>
    public void Begin()
    {
        Action<Feature>[] moments =
        [
            static f => f.Preload(), static f => f.Init(), static f => Drain(f.LoadParameters()), static f => f.AfterParameters(),
            static f => Drain(f.LoadPlayer()), static f => f.AfterPlayer(), static f => f.Install(), static f => Drain(f.Load()),
            static f => f.AfterLoads(), static f => Drain(f.CatchUp()), static f => f.Complete(),
        ];
        Game.Current.BeforeFirstScene += () =>
        {
            foreach (var moment in moments)
                foreach (var feature in Features.All) moment(feature);
            Loaded?.Invoke();
        };
        Game.Current.Begin(Scene);
    }

    /// <summary>For tests and tools: plays the frames of the start, and returns once its scene is there.</summary>
    public void BeginAndLoad() => Begin();

    static void Drain(IEnumerator? steps)
    {
        if (steps is null) return;
        var routine = Resolver.Need<GameEventManager>().Run(steps);
        while (!routine.IsDone) Game.Current.Step(1 / 60f);
    }
}
