using Spindrift.Meta;

namespace Spindrift.Gallery;

/// <summary>A scene for each ability card that shows its effect in a run; also one with eight cards at once, and one with spikes.</summary>
static class AbilityScenes
{
    internal static IEnumerable<(string Name, Func<SceneObject> Build)> All
    {
        get
        {
            for (var i = 0; i < s_names.Length; i++)
            {
                var card = i;
                yield return ("ability-" + s_names[card], () => Build(card));
            }
            yield return ("abilities", () => Build(4, 5, 7, 8, 9, 11, 6, 3));
            yield return ("spikes", Spikes);
        }
    }

    /// <summary>Names of the scenes, in the order of the cards.</summary>
    static readonly string[] s_names =
        ["power", "income", "learning", "shockwave", "saw", "bomb", "lightning", "bounce", "burn", "slow", "shuriken", "frost", "ray"];

    static SceneObject Spikes()
    {
        var scene = Build();
        var placer = scene.GetBelow<SpikePlacer>(inactive: true)!;
        (placer.m_firstAfter, placer.m_pause) = (0.2f, 0.8f);
        scene.GetBelow<Stage>(inactive: true)!.HasSpikes = true;
        return scene;
    }

    static SceneObject Build(params int[] cards)
    {
        var field = RunScene.Build();
        var level = field.Find("Level")!;
        level.ActiveSelf = false;
        return new SceneObject("Abilities") { field, new SceneObject("Stage") { new Stage { Level = level, Cards = cards } } };
    }

    sealed class Stage : Component
    {
        const int Rings = 16, CardLevel = 4;
        const float Hurry = 12;

        public required SceneObject Level;
        public required int[] Cards;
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
                foreach (var ring in rings.rings) (ring.hp, ring.allowPlaceSpikes) = (200, HasSpikes);
                Level.ActiveSelf = true;
                builder.Build(rings, tuning.lineMaterial, tuning.slowEffectMaterial, tuning.pictureMaterial);
                var run = builder.LevelManager!;
                run.ResetForLevel();
                Time.Scale = Hurry;
                while (!run.IsActive) yield return null;
                Time.Scale = 1;
                var collection = CardsManager.Instance!;
                foreach (var card in Cards) run.AddCardAbility(collection.BuildFreshOfferCard(collection.GetCardConfig(card), CardLevel));
                while (run.IsActive) yield return null;
                yield return Wait.Seconds(1);
            }
        }
    }
}
