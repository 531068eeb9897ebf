using System.Numerics;
using Spindrift.App;
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;
using Spindrift.Level;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Outside;
using Spindrift.PublisherSdk;

namespace Spindrift.Bench;

/// <summary>
/// A run at its busiest, without a window: the ball in the innermost of 34 closed rings that turn, shrink a little and never
/// break, 300 particles and 30 labels.
/// </summary>
sealed class BusyRun : IDisposable
{
    const int Rings = 34, Particles = 300, Labels = 30;
    const float Frame = 1 / 60f;

    /// <summary>Those with the most to show: bomb, lightning, burn, slow, frost, saw, shuriken, shock wave.</summary>
    static readonly int[] s_cards = [5, 6, 8, 9, 11, 4, 10, 3];

    /// <param name="asDuel">Two balls with five cards each.</param>
    internal BusyRun(bool withCards = false, bool asDuel = false)
    {
        Game = Headless(loaded: asDuel ? PrepareDuel : null);
        Await();
        if (!asDuel) Enclose();
        Game.Root.Add(Sparks());
        Game.Root.Add(Texts());
        Await();
        RaiseBanner(PlayFrame);
        if (withCards) Take(Owner.AddCardAbility, s_cards);
        if (Owner is DuelLevelManager duel)
        {
            Take(duel.AddCardAbility, s_cards[..5]);
            Take(duel.GiveBot, s_cards[^5..]);
        }
        for (var i = 0; i < 1200; i++) PlayFrame();
    }

    internal Game Game { get; }

    /// <summary>What the last frame drew.</summary>
    internal Painter Painter { get; } = new();

    /// <summary>A game that plays its first scene on its own, with the real pictures and letters and all of the outside.</summary>
    internal static Game Headless(string scene = InGameContext.Name, Action? loaded = null)
    {
        var game = Figure.NewGame(new Devices { Sheet = ReadSheet() });
        Tools.Playthrough.Connected(new SpindriftApp { Scene = scene, Loaded = loaded }).BeginAndLoad();
        return game;
    }

    internal static Sheet ReadSheet()
    {
        var sheet = new Sheet();
        SheetFile.Read(Path.Combine(AppContext.BaseDirectory, SheetFile.Name), sheet);
        return sheet;
    }

    /// <summary>Begins the level anew, with the closed rings in place of its own.</summary>
    internal static void Enclose()
    {
        var run = LevelManager.Instance!;
        foreach (var ring in run.Rings) Engine.Game.Current.DestroyNow(ring.Object);
        var level = new LevelRingsModel { rings = [.. Enumerable.Range(0, Rings).Select(Ring)] };
        new LevelBuilder(run.Object).Build(level, new RingMaterial(), null, null);
        run.ResetForLevel();
    }

    /// <summary>Plays until the banner stands on the screen.</summary>
    internal static void RaiseBanner(Action playFrame)
    {
        OrbiskAdvertising.DisplayBanner("game");
        for (var i = 0; i < 120; i++) playFrame();
        if (Find.First<HouseBanner>() is not { IsShown: true }) throw new InvalidOperationException("no banner came");
    }

    /// <summary>What all rings together have left: less after every hit.</summary>
    internal static double HitPoints
    {
        get
        {
            var sum = 0.0;
            foreach (var ring in Owner.Rings) sum += ring.HP;
            return sum;
        }
    }

    static IRingLevelOwner Owner => Resolver.Need<IActiveRingLevelOwnerProvider>().Current!;

    /// <summary>Everything up to the graphics card.</summary>
    internal void PlayFrame()
    {
        Game.Step(Frame);
        Game.View.Fill(Painter);
    }

    public void Dispose() => Game.Dispose();

    /// <summary>Plays until the ball flies.</summary>
    void Await()
    {
        for (var i = 0; i < 3600; i++)
        {
            PlayFrame();
            if (Owner is LevelManager { IsActive: true } or DuelLevelManager { IsActive: true }) return;
        }
        throw new InvalidOperationException("no run began within a minute");
    }

    static void PrepareDuel() => DuelLaunch.Current.Prepare(
        new LevelRingsModel { rings = [.. Enumerable.Range(0, Rings).Select(Ring)] }, Resolver.Need<DuelBridge>().PickOpponent());

    static void Take(Action<OfferCard> give, int[] cards)
    {
        var collection = CardsManager.Instance!;
        foreach (var card in cards) give(collection.BuildFreshOfferCard(collection.GetCardConfig(card), 4));
    }

    static RingModel Ring(int i) => new()
    {
        hp = 1e9, gapSize = 0, scale = 3 + 0.5f * i,
        useRotate = true, rotateSpeed = i % 2 == 0 ? 50 : -50, useDecreaseScale = true, decreaseSpeed = 1e-3f,
    };

    static SceneObject Sparks() => new("Sparks")
    {
        new ParticleSystem
        {
            MostParticles = Particles, Rate = Particles, Loops = true, PlaysOnStart = true,
            StartLifetime = 2, StartSpeed = new FloatRange(1, 3),
            ColorOverLifetime = new Gradient(Color.White, Color.Clear),
        },
    };

    static SceneObject Texts()
    {
        var texts = new SceneObject("Texts", Box.Fill()) { new Canvas() };
        for (var i = 0; i < Labels; i++)
        {
            var label = new Label { Text = $"Level {i * 1234}", Style = Kit.Type.Label(34) };
            texts.Add(new SceneObject("Text", Box.At(40 + i % 3 * 340, 300 + i / 3 * 100, 320, 80)) { label });
        }
        return texts;
    }
}
