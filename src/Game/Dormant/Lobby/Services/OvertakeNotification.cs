namespace Spindrift.Dormant;

/// <summary>Message to a friend who was overtaken: a random variant of a text, or empty if there is none.</summary>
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
