using Spindrift.App;

namespace Spindrift.Tests;

/// <summary>One of several games that are open side by side, in the lobby. What it does goes through <see cref="Do"/>.</summary>
sealed class OpenGame : IDisposable
{
    readonly TestStudio _studio;

    /// <summary>Static names lead to the game in whose context they are used.</summary>
    readonly ExecutionContext _inside;

    public OpenGame(TestStudio studio, IStorage device, string account, DateTimeOffset now, bool hasLine = true)
    {
        _studio = studio;
        TestGame? game = null;
        ExecutionContext? inside = null;
        ExecutionContext.Run(ExecutionContext.Capture()!, _ =>
        {
            game = studio.Start(device, account);
            ((QuietClock)game.Game.Devices.WallClock).Begin = now;
            TestStudio.CutLine(game, !hasLine);
            foreach (var failure in new[] { "Failed to get modifications", "response url", "Aborting request" }) game.Allow(failure);
            // Without the gift for who has not been on this device for days.
            var features = FeatureList.All().Where(static feature => feature.GetType().Name != "NotificationsFeature");
            studio.Load(game, new SpindriftApp(features) { Scene = "LobbyContext" });
            inside = ExecutionContext.Capture();
        }, null);
        (Game, _inside) = (game!, inside!);
    }

    public TestGame Game { get; }

    public void Do(Action deed) => ExecutionContext.Run(_inside, _ => deed(), null);

    public T Ask<T>(Func<T> question)
    {
        T answer = default!;
        Do(() => answer = question());
        return answer;
    }

    /// <summary>Many seconds pass in one frame; what they have set off gets some more.</summary>
    public void Wait(double seconds, float after = 1) => Do(() =>
    {
        Game.Step(2, seconds: 0);
        Game.Step(seconds: (float)seconds);
        _studio.Play(Game, after);
    });

    public void Dispose() => Do(Game.Dispose);
}
