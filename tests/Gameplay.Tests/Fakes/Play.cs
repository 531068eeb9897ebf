using Spindrift.Gameplay;

namespace Spindrift.Tests;

/// <summary>A game with the run's own scene, a world around it, and short ways to play levels in it.</summary>
sealed class Play : IDisposable
{
    readonly LevelBuilder _builder;

    public Play(int seed = 1)
    {
        Game = TestGame.Start(seed: seed);
        World = new RunWorld();
        Game.Add(RunScene.Build());
        Game.Add(new SceneObject("Hud", Box.Fill()) { new Canvas(), RunScene.Texts() });
        Run = LevelManager.Instance!;
        _builder = new LevelBuilder(Run.Object);
    }

    public TestGame Game { get; }

    public RunWorld World { get; }

    public LevelManager Run { get; }

    public PlayerController Ball => Run.m_player;

    /// <summary>A closed ring that stands still.</summary>
    public static RingModel Ring(double hp = 1000, float scale = 3) => new() { hp = hp, scale = scale, gapSize = 0 };

    /// <summary>Closed rings that stand still, half a unit apart.</summary>
    public static RingModel[] Rings(int count, double hp = 1000) => [.. Enumerable.Range(0, count).Select(i => Ring(hp, 3 + i * 0.5f))];

    /// <summary>Builds the level and waits until it is played. The ball rests in the middle.</summary>
    public Play Start(params RingModel[] rings)
    {
        Build(rings);
        while (!Run.IsActive) Game.Step();
        Hold();
        return this;
    }

    public void Build(params RingModel[] rings)
    {
        _builder.Build(new LevelRingsModel { rings = [.. rings] }, null, null, null);
        Run.ResetForLevel();
    }

    /// <summary>Lets the ball rest in the middle, so that nothing happens by itself.</summary>
    public void Hold()
    {
        Ball.SetPosition(0, 0);
        Ball.Object.Get<Body>()!.Simulated = false;
    }

    /// <summary>Puts the ball outside of the current ring for a frame, as if it had slipped through an opening.</summary>
    public void Escape()
    {
        Ball.SetPosition(Run.Rings[Run.CurrentRingID].Scale + 0.1f, 0);
        Game.Step();
        if (Run.IsActive) Hold();
    }

    /// <summary>Hits the current ring as the player's ball does.</summary>
    public void Hit(float damage = 1, bool crit = false)
    {
        var ring = Run.Rings[Run.CurrentRingID];
        ring.Hit(damage, default, default, player: true, crit, grantsExperience: true, Ball);
    }

    public void Dispose() => Game.Dispose();
}
