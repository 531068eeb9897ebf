using System.Globalization;

namespace Spindrift.Campaign;

/// <summary>A level of the campaign and how far the player has ever come in it.</summary>
public sealed class CampaignLevel(int number, CampaignLevels campaign) : IInGameModel
{
    /// <summary>From 1.</summary>
    public int LevelNumber => number;

    public string Name => number.ToString(CultureInfo.InvariantCulture);

    public int Time => 0;

    public int Difficulty => 0;

    public bool IsCompleted { get; internal set; }

    /// <summary>The best share of its rings, 0 to 100.</summary>
    public int ProgressPercent { get; internal set; }

    public int BestRingsBroken(int totalRings) => (int)MathF.Round(ProgressPercent / 100f * totalRings);

    /// <summary>Remembers an attempt. Nothing changes in a completed level.</summary>
    public void TryToComplete(int progress, int totalRings)
    {
        if (IsCompleted) return;
        IsCompleted = progress >= totalRings;
        ProgressPercent = IsCompleted ? 100 : Math.Clamp((int)MathF.Round(progress * 100f / totalRings), 0, 100);
        campaign.Store();
    }

    public void Complete() => TryToComplete(int.MaxValue, 1);
}
