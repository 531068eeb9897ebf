namespace Spindrift.Gameplay;

/// <summary>The economy and progress of the player, as a run sees them.</summary>
public interface IGlobalVariables
{
    /// <summary>Raised when a currency has grown, with its code, the old amount and the new one.</summary>
    event Action<string, long, long> OnCurrencyAddAction;

    /// <summary>Raised when a currency has shrunk, with its code, the old amount and the new one.</summary>
    event Action<string, long, long> OnCurrencySubtractAction;

    /// <summary>Raised when a currency other than run cash was set, with its code, the old amount and the new one.</summary>
    event Action<string, long, long> OnCurrencySetAction;

    /// <summary>The amount of a currency; 0 for an unknown code.</summary>
    long GetCurrency(string code);

    /// <summary>
    /// Adds an amount, which may be 0 or negative. Run cash changes only for this run; unknown codes are ignored.
    /// </summary>
    void AddCurrency(string code, long amount, bool save);

    /// <summary>The highest level number stored over all campaign worlds; 0 before there is any progress.</summary>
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
