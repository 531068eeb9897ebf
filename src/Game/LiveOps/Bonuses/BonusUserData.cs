namespace Spindrift.LiveOps;

/// <summary>
/// What the player has had of one kind of bonus: one claim from a reset hour to the next. All of it stands in the persistent
/// preferences, so a model that was replaced and its successor agree.
/// </summary>
public abstract class BonusUserData(BonusModel bonusModel, string lastClaimKey)
{
    /// <summary>The calendar and the boxes share it: who has had one has had the other.</summary>
    public const string DailyClaimKey = "DailyBonusLastReceivedTimeStamp";

    public event Action<BonusUserData>? BonusReceived;

    /// <summary>Unix seconds; 0 for never.</summary>
    public int LastTimeStamp
    {
        get => GetIntPrefValue(lastClaimKey, 0);
        internal set => SaveIntPrefValue(lastClaimKey, value);
    }

    public DateTime LastDateTime => DateTimeProvider.ToLocal(TimeUtils.UnixTimeStamp2DateTime(LastTimeStamp));

    public DateTime NextDateTime => Reset.After(LastDateTime);

    /// <summary>For countdowns: never in the past.</summary>
    public DateTime FutureNextDateTime => Reset.IsDue(LastDateTime) ? Reset.Next : NextDateTime;

    /// <summary>Its reward is being granted, and the claim is not recorded yet.</summary>
    public bool IsReceiving { get; internal set; }

    public bool IsAvailable => !IsReceiving && Reset.IsDue(LastDateTime);

    public bool IsUnlocked => UserLevel >= bonusModel.availableFromLevel;

    protected static int UserLevel => Resolver.Need<AbstractGEManager>().getLevelManager().GetUserLevel();

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    NextReset Reset { get; } = new(bonusModel.resetHour);

    /// <summary>Records a claim. To be called in the frame in which its reward is granted.</summary>
    public void OnBonusReceived()
    {
        OnBonusReceivedInternal();
        LastTimeStamp = TimeUtils.GetUnixTimeStamp();
        Saving.Soon();
        Events.Tell(BonusReceived, this);
    }

    protected static string GetPrefValue(string key, string defaultValue = "") => Prefs.Get(key, defaultValue) ?? defaultValue;

    protected static int GetIntPrefValue(string key, int defaultValue) => Prefs.GetInt(key, defaultValue);

    protected static void SavePrefValue(string key, string value) => Prefs.Set(key, value);

    protected static void SaveIntPrefValue(string key, int value) => Prefs.SetInt(key, value);

    /// <summary>Of "0,2,1". What is not a whole number from 0 up spoils them all.</summary>
    protected static int[] Numbers(string text)
    {
        var numbers = Array.ConvertAll(text.Split(','), static part => int.TryParse(part, out var number) ? number : -1);
        return Array.Exists(numbers, static number => number < 0) ? [] : numbers;
    }

    protected abstract void OnBonusReceivedInternal();
}
