namespace Spindrift.Gameplay;

/// <summary>The economy and progress of the player, as a run sees them.</summary>
public interface IGlobalVariables
{
    /// <summary>A currency grew: its code, the old amount, the new one.</summary>
    event Action<string, long, long> OnCurrencyAddAction;

    /// <summary>A currency shrank: its code, the old amount, the new one.</summary>
    event Action<string, long, long> OnCurrencySubtractAction;

    /// <summary>A currency other than run cash was set: its code, the old amount, the new one.</summary>
    event Action<string, long, long> OnCurrencySetAction;

    /// <summary>0 for a code that the store does not hold.</summary>
    long GetCurrency(string code);

    /// <summary>
    /// Adds an amount, which may be 0 or negative. Run cash changes only for this run; unknown codes are ignored.
    /// </summary>
    void AddCurrency(string code, long amount, bool save);

    /// <summary>The highest level number stored over the campaign worlds; 0 before there is any progress.</summary>
    int GetCampaignRunsCount();

    /// <summary>Marks a campaign run as in progress and saves.</summary>
    void MarkRunStarted();

    void SetUpgradeParameter(string key, int level);

    int GetUpgradeParameter(string key);

    void SubtractCurrency(string code, long amount, bool save);

    /// <summary>Raises an upgrade's level by one.</summary>
    void SetNextUpgradeParameter(string key, bool save);

    void SetCurrentLevel(string levelKey, bool save);

    void SetCommonWorldKeys(string worldKey, string levelKey, int levelNumber, bool save);

    string GetCommonLevelKey(int worldIndex);

    int GetCurrentGameStoryPoint();

    void SetCurrentGameStoryPoint(int point);

    void SetCurrency(string code, long amount);
}
