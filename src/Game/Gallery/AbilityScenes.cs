/*
 * Builds gallery scenes that play ability cards in a real run, over and over. Build puts the run's
 * field next to a Stage component, which holds the level and the cards. Once started, Play
 * generates rings, builds the level, speeds through its start, adds the cards and waits for the
 * run to end before the next pass. Spikes uses the same path without cards and switches spikes on.
 */
using Spindrift.Meta;

namespace Spindrift.Gallery;

/// <summary>A scene for each ability card that shows its effect in a run; also one with eight cards at once, and one with spikes.</summary>
static class AbilityScenes
{
    internal static IEnumerable<(string Name, Func<SceneObject> Build)> All
    {
        get
        {
            foreach (var card in AbilityList.All)
                yield return ("ability-" + ContentText.Slug(card.Name).Replace('_', '-'), () => Build(card));
            yield return ("abilities", static () => Build(
                SawAbility.Record, BombAbility.Record, BounceAbility.Record, BurnAbility.Record, SlowAbility.Record, FrostAbility.Record,
                ChainLightningAbility.Record, ShockwaveAbility.Record));
            yield return ("spikes", Spikes);
        }
    }

    static SceneObject Spikes()
    {
        var scene = Build();
        // Build has switched the level off, so the search has to include inactive objects.
        var placer = scene.GetBelow<SpikePlacer>(inactive: true)!;
        (placer.m_firstAfter, placer.m_pause) = (0.2f, 0.8f);
        // Set before Play starts, as the rings get their spike permission there.
        scene.GetBelow<Stage>(inactive: true)!.HasSpikes = true;
        return scene;
    }

    static SceneObject Build(params AbilityRecord[] cards)
    {
        var field = RunScene.Build();
        var level = field.Find("Level")!;
        // Stays off until Play has rings for it.
        level.ActiveSelf = false;
        return new SceneObject("Abilities") { field, new SceneObject("Stage") { new Stage { Level = level, Cards = cards } } };
    }

    sealed class Stage : Component
    {
        const int Rings = 16, CardLevel = 4;
        const float Hurry = 12;

        public required SceneObject Level;
        public required AbilityRecord[] Cards;
        public bool HasSpikes;

        protected override void Start() => Run(Play());

        IEnumerator Play()
        {
            var tuning = new LevelGenerationBalanceConfig
            {
                lineMaterial = new RingMaterial(), slowEffectMaterial = new SlowMaterial(),
                minRingsPerLevel = Rings, maxRingsPerLevel = Rings,
            };
            var builder = new LevelBuilder(Level);
            while (true)
            {
                var rings = LevelRingsGenerator.GenerateModel(tuning, new(300, 1000, Dice.Range(0, int.MaxValue)));
                // The rings get the same 200 hp, whatever the generator chose.
                foreach (var ring in rings.rings) (ring.hp, ring.allowPlaceSpikes) = (200, HasSpikes);
                Level.ActiveSelf = true;
                builder.Build(rings, tuning.lineMaterial, tuning.slowEffectMaterial, tuning.pictureMaterial);
                var run = builder.LevelManager!;
                run.ResetForLevel();
                // Time runs 12 times as fast until the level is active; normal speed returns
                // before the cards are added.
                Time.Scale = Hurry;
                while (!run.IsActive) yield return null;
                Time.Scale = 1;
                var collection = CardsManager.Instance!;
                foreach (var card in Cards)
                    run.AddCardAbility(collection.BuildFreshOfferCard(collection.GetCardConfig(card.Id), CardLevel));
                while (run.IsActive) yield return null;
                yield return Wait.Seconds(1);
            }
        }
    }
}
