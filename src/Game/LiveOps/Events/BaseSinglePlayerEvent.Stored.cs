namespace Spindrift.LiveOps;

/// <summary>The progress of a run, and all else that travels with the player: each under the event's name and an ending.</summary>
public abstract partial class BaseSinglePlayerEvent
{
    public const string LEVELS_PROGRESS_NAME = "LevelsProgress", LEVELS_MAX_NAME = "LevelsMax", LAST_LEVELS_PROGRESS_NAME = "LastProgress";

    internal const string RunKey = "SN", ProgressEnding = "Progress";

    /// <summary>The <see cref="LevelsProgress"/> between two runs.</summary>
    public const int NoRun = -1;

    /// <summary>The parameters with which the run began, and what it has added. Null before the first run of this launch.</summary>
    protected JSONClass? progress;

    /// <summary>With the value from before.</summary>
    public event Action<int>? OnLevelsProgressChanged;

    event Action<int>? IValueObservable<int>.OnValueChanged
    {
        add => OnLevelsProgressChanged += value;
        remove => OnLevelsProgressChanged -= value;
    }

    /// <summary>Each reading makes a key: views ask when something has changed, not in every frame.</summary>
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

    /// <summary>In percent.</summary>
    public virtual float Progress => MaxProgress > 0 ? LevelsProgress * 100f / MaxProgress : 0;

    public virtual int Stage => LevelsProgress;

    public virtual string? AccumulatedProgress => null;

    /// <summary>Of the run that was switched off last.</summary>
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

    /// <summary>The end of the run has been dealt with.</summary>
    public bool IsOnTimeoutAlreadyCalled
    {
        get => GetIntUserDataValue("Deactivated", -1) != -1;
        protected set => SetIntUserDataValue("Deactivated", value ? 1 : -1);
    }

    /// <summary>0 while it is open, 1 when the player has won, -1 when the time ran out.</summary>
    public int EventWinStatus { get => progress?.GetInt("winStatus", 0) ?? 0; private set => progress?["winStatus"] = new JSONData(value); }

    public string ProgressUDKey => Name + ProgressEnding;

    int IProgressBarObservable.MaxValue => MaxProgress;

    int IValueObservable<int>.Value => LevelsProgress;

    /// <summary>Null until <see cref="Init"/>.</summary>
    protected PersistentPrefsManager prefsManager { get; private set; } = null!;

    string GroupPrefix => eventGroup?.Name ?? throw new InvalidOperationException($"The event \"{Name}\" is in no group");

    public virtual int GetIntUserDataValue(string key, int defaultValue) => prefsManager.GetInt(Name + key, defaultValue);

    public virtual void SetIntUserDataValue(string key, int value) => prefsManager.SetInt(Name + key, value, force: true);

    public virtual int GetGroupIntUserDataValue(string key, int defaultValue) => prefsManager.GetInt(GroupPrefix + key, defaultValue);

    public virtual void SetGroupIntUserDataValue(string key, int value) => prefsManager.SetInt(GroupPrefix + key, value, force: true);

    public bool IsTutorialShowed(string name) => GetIntUserDataValue(name, -1) != -1;

    public void SetTutorialShowedValue(string name, bool value) => SetIntUserDataValue(name, value ? 1 : -1);

    /// <summary>What a product or a reward holds to give progress in this event.</summary>
    public UDModification GetProgressModification(int delta)
    {
        var modification = UDModification.createUDModification(null, -1, Name, "", null, delta);
        modification.model_name = Name;
        return modification;
    }

    /// <summary>Takes out what names the event. Between two runs that is dropped: it would bring the old run back to life.</summary>
    void IApplyModificationsPreprocessor.Apply(List<UDModification> modifications)
    {
        for (var i = modifications.Count - 1; i >= 0; i--)
        {
            if (modifications[i] is not { } modification || modification.model_name_id != Name) continue;
            modifications.RemoveAt(i);
            if (IsActive && !IsOnTimeoutAlreadyCalled) ApplyModification(modification);
        }
    }

    /// <summary>The arguments that all news of an event begin with.</summary>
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
