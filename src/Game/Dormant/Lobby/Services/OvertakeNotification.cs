namespace Spindrift.Dormant;

/// <summary>What a friend is told who has been overtaken: any one of the texts of a key, or nothing where it has none.</summary>
public abstract class OvertakeNotification
{
    protected OvertakeNotification(string key, int level)
    {
        var variations = LocalizationHelper.GetVariations(key);
        text = variations.Count == 0 ? "" : variations[Game.Current.Random.Range(0, variations.Count)].Replace("{0}", $"{level}");
    }

    public string text { get; }
}

public sealed class OvertakeMapNotification(int level) : OvertakeNotification("social_overtake_level", level);

public sealed class OvertakeScoreNotification(int level) : OvertakeNotification("social_overtake_score", level);
