namespace Spindrift.Dormant;

/// <summary>The situation in which rewards are given.</summary>
public enum GameState
{
    Prelose = 0,
    Win = 1,
}

public enum RewardType
{
    Default = 0,
    Ads = 1,
}

/// <summary>A feature that rewards the player at the end of a level.</summary>
public interface IRewardProvider
{
    /// <summary>Gives the rewards and returns their descriptions.</summary>
    IReadOnlyList<RewardDescription?> ApplyRewards(GameState gameState);

    /// <summary>Returns descriptions of the rewards without giving them.</summary>
    IReadOnlyList<RewardDescription?> GetRewards(GameState gameState);
}

/// <summary>Describes one reward. Without a key the text of its kind is shown.</summary>
public sealed class RewardDescription(string name, int count, string localizationKey, RewardType type, bool showIf0)
{
    /// <summary>The kind of reward.</summary>
    public string Name = name;

    public string LocalizationKey = localizationKey;
    public RewardType Type = type;
    public int Count = count, Multiplier = 1, AppliedCount;
    public bool ShowIf0 = showIf0;
}
