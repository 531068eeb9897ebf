using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Passes a duel's rings and rival to the scene of the levels.</summary>
public sealed class DuelLaunch() : ModeLaunch<LevelRingsModel>(InGameScenario.Duel)
{
    /// <summary>Colours from the innermost ring outwards and back. Mint and coral are reserved for the two sides.</summary>
    static readonly Color[] s_colors = [Color.Hex("#C77DFF"), Palette.Violet, Color.Hex("#5C8DFF"), Palette.Azure];
    const float RingsPerColor = 3;

    internal DuelOpponent? Opponent;

    public static DuelLaunch Current => Game.Shared<DuelLaunch>();

    /// <summary>Generates random rings that suit the player's strength.</summary>
    public static LevelRingsModel Generate()
    {
        var level = Resolver.Need<AdaptiveLevelGenerator>().GenerateAdHoc(
            LevelTuning.Current.generation, Resolver.Need<IGlobalVariables>().GetCampaignRunsCount(),
            Dice.Range(int.MinValue, int.MaxValue));
        for (var i = 0; i < level.rings.Count; i++) level.rings[i].lineColor = new Gradient(ColorOf(i), ColorOf(i));
        return level;
    }

    /// <summary>Prepares a duel for code that builds the scene of the levels without entering it.</summary>
    public void Prepare(LevelRingsModel level, DuelOpponent opponent)
    {
        Opponent = opponent;
        Await(level);
    }

    public override bool HasLevel(LevelLoader loader) => S.DI<DuelLevelLoader>() is { Level.IsActive: true };

    protected override IEnumerator Load(LevelLoader loader, LevelRingsModel run)
    {
        S.DI<DuelLevelLoader>()?.LoadDuelLevel(run);
        yield break;
    }

    static Color ColorOf(int ring)
    {
        var last = s_colors.Length - 1;
        var at = last - MathF.Abs(ring / RingsPerColor % (2 * last) - last);
        return Color.Mix(s_colors[(int)at], s_colors[Math.Min(last, (int)at + 1)], at % 1);
    }
}
