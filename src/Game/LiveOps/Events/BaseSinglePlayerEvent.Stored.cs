namespace Spindrift.LiveOps;

/// <summary>The event's stored data, synchronised with the player's. Each key is the event's name and a suffix.</summary>
public abstract partial class BaseSinglePlayerEvent
{
    public const string LEVELS_PROGRESS_NAME = "LevelsProgress", LEVELS_MAX_NAME = "LevelsMax", LAST_LEVELS_PROGRESS_NAME = "LastProgress";

    internal const string RunKey = "SN", ProgressEnding = "Progress";

    /// <summary>Value of <see cref="LevelsProgress"/> between two runs.</summary>
    public const int NoRun = -1;

    /// <summary>The parameters that the run began with, and the run's own data. Null before the first run of this launch.</summary>
    protected JSONClass? progress;

    /// <summary>Raised with the previous progress.</summary>
    public event Action<int>? OnLevelsProgressChanged;

    event Action<int>? IValueObservable<int>.OnValueChanged
    {
        add => OnLevelsProgressChanged += value;
        remove => OnLevelsProgressChanged -= value;
    }

    /// <summary>The run's progress. Each read builds a key, so views should read it on changes, not in every frame.</summary>
    public virtual int LevelsProgress
    {
        get => GetIntUserDataValue(LEVELS_PROGRESS_NAME, NoRun);
        set
        {
            var previous = LevelsProgress;
            if (value == previous) return;

            SetIntUserDataValue(LEVELS_PROGRESS_NAME, value);
            Events.Tell(OnLevelsProgressChanged, previous);
            if (value > 0) Resolver.Find<IGameEventObserverble>()?.Notify(ProgressChangedEvent, NamedArgs(this), doNotNotifyMyself: true);
            SomethingChangedInvoke();
        }
    }

    public virtual int MaxProgress { get => GetIntUserDataValue(LEVELS_MAX_NAME, -1); set => SetIntUserDataValue(LEVELS_MAX_NAME, value); }

    /// <summary>The progress in percent.</summary>
    public virtual float Progress => MaxProgress > 0 ? LevelsProgress * 100f / MaxProgress : 0;

    public virtual int Stage => LevelsProgress;

    public virtual string? AccumulatedProgress => null;

    /// <summary>The final progress of the previous run.</summary>
    public int LastLevelsProgress
    {
        get => GetIntUserDataValue(LAST_LEVELS_PROGRESS_NAME, NoRun);
        private set => SetIntUserDataValue(LAST_LEVELS_PROGRESS_NAME, value);
    }

    public bool IsProgressThreshold => LevelsProgress >= lastLevelsProgressThreshold;

    /// <summary>How many runs have begun.</summary>
    public int SequenceNumber { get => GetIntUserDataValue(RunKey, 0); private set => SetIntUserDataValue(RunKey, value); }

    public bool IsStartPopupShowed
    {
        get => GetIntUserDataValue("startPopupShowed", 0) != 0;
        set => SetIntUserDataValue("startPopupShowed", value ? 1 : 0);
    }

    /// <summary>Whether the end of the run has been handled.</summary>
    public bool IsOnTimeoutAlreadyCalled
    {
        get => GetIntUserDataValue("Deactivated", -1) != -1;
        protected set => SetIntUserDataValue("Deactivated", value ? 1 : -1);
    }

    /// <summary>0 while the run is open, 1 if the player has won, -1 if time ran out.</summary>
    public int EventWinStatus { get => progress?.GetInt("winStatus", 0) ?? 0; private set => progress?["winStatus"] = new JSONData(value); }

    public string ProgressUDKey => Name + ProgressEnding;

    int IProgressBarObservable.MaxValue => MaxProgress;

    int IValueObservable<int>.Value => LevelsProgress;

    /// <summary>Null until <see cref="Init"/> is called.</summary>
    protected PersistentPrefsManager prefsManager { get; private set; } = null!;

    string GroupPrefix => eventGroup?.Name ?? throw new InvalidOperationException($"The event \"{Name}\" is in no group");

    public virtual int GetIntUserDataValue(string key, int defaultValue) => prefsManager.GetInt(Name + key, defaultValue);

    public virtual void SetIntUserDataValue(string key, int value) => prefsManager.SetInt(Name + key, value, force: true);

    public virtual int GetGroupIntUserDataValue(string key, int defaultValue) => prefsManager.GetInt(GroupPrefix + key, defaultValue);

    public virtual void SetGroupIntUserDataValue(string key, int value) => prefsManager.SetInt(GroupPrefix + key, value, force: true);

    public bool IsTutorialShowed(string name) => GetIntUserDataValue(name, -1) != -1;

    public void SetTutorialShowedValue(string name, bool value) => SetIntUserDataValue(name, value ? 1 : -1);

    /// <summary>Creates a modification that gives progress in this event, for products and rewards.</summary>
    public UDModification GetProgressModification(int delta)
    {
        var modification = UDModification.createUDModification(null, -1, Name, "", null, delta);
        modification.model_name = Name;
        return modification;
    }

    /// <summary>
    /// Removes and applies the modifications meant for this event. Between two runs they are dropped, since they would revive the old run.
    /// </summary>
    void IApplyModificationsPreprocessor.Apply(List<UDModification> modifications)
    {
        for (var i = modifications.Count - 1; i >= 0; i--)
        {
            if (modifications[i] is not { } modification || modification.model_name_id != Name) continue;
            modifications.RemoveAt(i);
            if (IsActive && !IsOnTimeoutAlreadyCalled) ApplyModification(modification);
        }
    }

    /// <summary>The arguments common to all notifications of an event.</summary>
    internal GameEventsArgs NamedArgs(object sender)
    {
        var args = new GameEventsArgs(sender);
        args.SetArg("eventName", Name);
        return args;
    }

    protected virtual void ApplyModification(UDModification modification) =>
        LevelsProgress += int.CreateSaturating(modification.field_delta ?? 0);

    protected virtual bool LoadEventProgress()
    {
        var stored = StrictJson.ReadObject(prefsManager.Get(ProgressUDKey, "{}") ?? "{}");
        if (stored is null) DebugConsole.Log("SinglePlayerEvent Failed to LoadEventProgress", LogLevel.Warning);
        progress = stored ?? [];
        return stored is not null;
    }

    protected virtual void SaveEventProgress() => prefsManager.Set(ProgressUDKey, StrictJson.Write(progress ?? []), force: true);
}
