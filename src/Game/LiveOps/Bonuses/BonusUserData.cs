namespace Spindrift.LiveOps;

/// <summary>
/// The player's record of one kind of bonus, with one claim between two reset hours. Everything is in the persistent preferences, so a
/// replaced model and its successor agree.
/// </summary>
public abstract class BonusUserData(BonusModel bonusModel, string lastClaimKey)
{
    /// <summary>Shared by the calendar and the boxes, so that a player gets only one of them a day.</summary>
    public const string DailyClaimKey = "DailyBonusLastReceivedTimeStamp";

    public event Action<BonusUserData>? BonusReceived;

    /// <summary>Time of the last claim in Unix seconds; 0 if there was none.</summary>
    public int LastTimeStamp
    {
        get => Prefs.GetClaimTime(lastClaimKey);
        internal set => SaveIntPrefValue(lastClaimKey, value);
    }

    public DateTime LastDateTime => DateTimeProvider.ToLocal(TimeUtils.UnixTimeStamp2DateTime(LastTimeStamp));

    public DateTime NextDateTime => Reset.After(LastDateTime);

    /// <summary>The next reset for countdowns; never in the past.</summary>
    public DateTime FutureNextDateTime => Reset.IsDue(LastDateTime) ? Reset.Next : NextDateTime;

    /// <summary>Whether the reward is being granted while the claim is not yet recorded.</summary>
    public bool IsReceiving { get; internal set; }

    public bool IsAvailable => !IsReceiving && Reset.IsDue(LastDateTime);

    public bool IsUnlocked => UserLevel >= bonusModel.availableFromLevel;

    protected static int UserLevel => Resolver.Need<AbstractGEManager>().getLevelManager().GetUserLevel();

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    NextReset Reset { get; } = new(bonusModel.resetHour);

    /// <summary>Records a claim. Must be called in the frame in which its reward is granted.</summary>
    public void OnBonusReceived()
    {
        OnBonusReceivedInternal();
        LastTimeStamp = TimeUtils.GetUnixTimeStamp();
        Saving.Soon();
        Events.Tell(BonusReceived, this);
        Resolver.Find<BonusManager>()?.TellReceived(bonusModel.Name);
    }

    protected static string GetPrefValue(string key, string defaultValue = "") => Prefs.Get(key, defaultValue) ?? defaultValue;

    protected static int GetIntPrefValue(string key, int defaultValue) => Prefs.GetInt(key, defaultValue);

    protected static void SavePrefValue(string key, string value) => Prefs.Set(key, value);

    protected static void SaveIntPrefValue(string key, int value) => Prefs.SetInt(key, value);

    /// <summary>Reads whole numbers such as "0,2,1". If any is negative or unreadable, the result is empty.</summary>
    protected static int[] Numbers(string text)
    {
        var numbers = Array.ConvertAll(text.Split(','), static part => int.TryParse(part, out var number) ? number : -1);
        return Array.Exists(numbers, static number => number < 0) ? [] : numbers;
    }

    protected abstract void OnBonusReceivedInternal();
}
