/*
 * Builds the heavy scene that the frame figures measure, all within the constructor. It waits for
 * a level to be active, puts its own rings in, adds particles and labels, raises the banner, deals
 * out cards and plays 1200 frames, so that all of it is under way before anyone measures. A duel
 * gets its rings through the callback given to the base constructor, any other run has them
 * replaced afterwards. Owner is looked up anew at each use, so every step acts on the level that
 * is current then.
 */
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Meta;
using Spindrift.Modes;

namespace Spindrift.Bench;

/// <summary>
/// A run at its busiest, without a window: the ball in the innermost of 34 closed rings that turn, shrink a little and never
/// break, 300 particles and 30 labels.
/// </summary>
sealed class BusyRun : HeadlessGame
{
    const int Rings = 34, Particles = 300, Labels = 30;

    /// <summary>Those with the most to show.</summary>
    static readonly AbilityRecord[] s_cards =
    [
        BombAbility.Record, ChainLightningAbility.Record, BurnAbility.Record, SlowAbility.Record, FrostAbility.Record, SawAbility.Record,
        ShurikenAbility.Record, ShockwaveAbility.Record,
    ];

    /// <param name="asDuel">Two balls with five cards each.</param>
    internal BusyRun(bool withCards = false, bool asDuel = false) : base(loaded: asDuel ? PrepareDuel : null)
    {
        // Enclose takes the running level and its rings, so one has to be active first.
        AwaitBall();
        if (!asDuel) Enclose();
        Game.Root.Add(Sparks());
        Game.Root.Add(Texts());
        // Enclose has reset the level, and cards go to an active one only. This also plays a frame
        // at least with the new objects.
        AwaitBall();
        RaiseBanner();
        if (withCards) Take(Owner.AddCardAbility, s_cards);
        if (Owner is DuelLevelManager duel)
        {
            // Of the eight cards the first five go to one side and the last five, from index 3 on,
            // to the bot, so both hold Slow and Frost.
            Take(duel.AddCardAbility, s_cards[..5]);
            Take(duel.GiveBot, s_cards[^5..]);
        }
        PlayFrames(1200);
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

    /// <summary>What all rings together have left: less after every hit.</summary>
    internal static double HitPoints
    {
        // Summed in double: 34 rings of 1e9 make 3.4e10, where neighbouring floats lie 2048 apart
        // and a small hit would not show.
        get
        {
            var sum = 0.0;
            foreach (var ring in Owner.Rings) sum += ring.HP;
            return sum;
        }
    }

    static IRingLevelOwner Owner => Resolver.Need<IActiveRingLevelOwnerProvider>().Current!;

    void AwaitBall() => Until(static () => Owner is LevelManager { IsActive: true } or DuelLevelManager { IsActive: true });

    static void PrepareDuel() => DuelLaunch.Current.Prepare(
        new LevelRingsModel { rings = [.. Enumerable.Range(0, Rings).Select(Ring)] }, Resolver.Need<DuelBridge>().PickOpponent());

    static void Take(Action<OfferCard> give, AbilityRecord[] cards)
    {
        var collection = CardsManager.Instance!;
        foreach (var card in cards) give(collection.BuildFreshOfferCard(collection.GetCardConfig(card.Id), 4));
    }

    /// <summary>
    /// Scales run from 3 for ring 0 to 19.5 for ring 33, and neighbours turn in opposite
    /// directions.
    /// </summary>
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
            var label = new Label { Text = $"Level {i * 1234}", Style = Kit.Fonts.Label(34) };
            // Three columns and ten rows: label 29 is in column 2 and row 9, at 720, 1200.
            texts.Add(new SceneObject("Text", Box.At(40 + i % 3 * 340, 300 + i / 3 * 100, 320, 80)) { label });
        }
        return texts;
    }
}
