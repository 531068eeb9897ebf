using ValueChangeType = Spindrift.Framework.GEUDFieldNumeric.ValueChangeType;

namespace Spindrift.Framework;

/// <summary>
/// The player's amount of a resource with its maximum, its refilling, and a period in which it is unlimited. Times are Unix seconds of the
/// game's clock.
/// </summary>
[GEUserData("modelId", "modelName")]
public sealed class ResourceUserData : GEUserData
{
    public const string valueFieldName = "count", maxValueFieldName = "max", infiniteUntilFieldName = "infinite_until";
    public const string lastChangeValueTimeFieldName = "modified_at", restorePeriodFieldName = "increment_seconds";
    public const string restoreDeltaValueFieldName = "increment", incrementalMaxValueFieldName = "incremental_max";
    public const string lastRestoreStartTimeFieldName = "last_restore_start_time";

    readonly GEUDFieldNumeric _count, _max, _infiniteUntil, _modifiedAt, _period, _increment, _incrementalMax, _restoreStart;

    public ResourceUserData(ResourceModel model) : base(model)
    {
        _count = AddNumber(valueFieldName, SyncStrategy.Delta);
        _max = AddNumber(maxValueFieldName, SyncStrategy.Max, model.DefaultMaxValue);
        _infiniteUntil = AddNumber(infiniteUntilFieldName, SyncStrategy.Max);
        _modifiedAt = AddNumber(lastChangeValueTimeFieldName, SyncStrategy.LastChange, Now);
        _period = AddNumber(restorePeriodFieldName, SyncStrategy.LastChange, model.DefaultRestorePeriod);
        _increment = AddNumber(restoreDeltaValueFieldName, SyncStrategy.LastChange, model.DefaultRestoreDeltaValue);
        _incrementalMax = AddNumber(incrementalMaxValueFieldName, SyncStrategy.LastChange, model.DefaultIncrementalMaxValue);
        _restoreStart = AddNumber(lastRestoreStartTimeFieldName, SyncStrategy.LastChange);
        foreach (GEUDFieldNumeric field in Fields) field.ValueChangeEvent += Tell;
    }

    /// <summary>Raised after every write of the field, changed or not, with the previous value.</summary>
    public event Action<long, ValueChangeType>? ValueChangedEvent, MaxValueChangedEvent, InfiniteUntilChangedEvent,
        LastChangeValueTimeChangedEvent, RestorePeriodChangedEvent, IncrementalMaxValueChangedEvent, LastRestoreStartTimeChangedEvent;

    public ResourceModel Resource => (ResourceModel)Model;

    public long Value => _count.Value;

    public long MinValue => _count.MinValue;

    public long MaxValue => _max.Value;

    public int InfiniteUntil => _infiniteUntil.AsInt;

    public int LastChangeValueTime => _modifiedAt.AsInt;

    /// <summary>Seconds between two refills.</summary>
    public int RestorePeriod => _period.AsInt;

    public int RestoreDeltaValue => _increment.AsInt;

    /// <summary>The value up to which it refills.</summary>
    public long IncrementalMaxValue => _incrementalMax.Value;

    public int LastRestoreStartTime => _restoreStart.AsInt;

    /// <summary>Whether the resource is unlimited now, so that spending takes nothing.</summary>
    public bool IsInfinited => InfiniteUntil > 0 && Now < InfiniteUntil;

    /// <summary>Seconds until the unlimited period ends; below 0 if it is over.</summary>
    public int InfiniteExpireTime => InfiniteUntil - Now;

    public bool IsRegenerationRequired => Value < IncrementalMaxValue && RestoreDeltaValue > 0;

    /// <summary>Seconds until the next refill; 0 or less if one is due, and 0 if the resource is full.</summary>
    public int TimeToRestore => Value >= IncrementalMaxValue ? 0 : RestorePeriod - Math.Max(0, Now - LastRestoreStartTime);

    public bool AutoClamp
    {
        set
        {
            foreach (GEUDFieldNumeric number in Fields) number.AutoClamp = value;
        }
    }

    static int Now => TimeUtils.GetUnixTimeStamp();

    public static bool CheckRegenerationNeed(long value, long incrementalMaxValue, int restorePeriod) =>
        value < incrementalMaxValue && restorePeriod > 0;

    /// <param name="clampByIncrementalMax">Whether to add at most as much as fills it, and nothing if it is full.</param>
    public List<UDModification> CreateModificationByValue(long delta, bool clampByIncrementalMax = false)
    {
        if (!clampByIncrementalMax) return Stamped([Adding(_count, delta)]);
        var room = IncrementalMaxValue - Value;
        return room > 0 ? Stamped([Adding(_count, Math.Min(delta, room))]) : [];
    }

    /// <summary>
    /// Adds a modification that takes no more than available, and nothing while the resource is unlimited. Returns its delta.
    /// </summary>
    public long AddModificationByDeltaClamped(long delta, List<UDModification> modificationsList)
    {
        if (IsInfinited) return 0;
        var applied = GEUDFieldNumeric.Clamp(GEUDFieldNumeric.Sum(Value, delta), MinValue, _count.MaxValue) - Value;
        if (applied != 0) modificationsList.Add(Adding(_count, applied));
        Stamped(modificationsList);
        return applied;
    }

    public long AddModificationByDelta(long delta, List<UDModification> modificationsList)
    {
        modificationsList.Add(Adding(_count, delta));
        Stamped(modificationsList);
        return delta;
    }

    public List<UDModification> CreateDepletingModification() => CreateModificationByValue(-Value);

    /// <param name="amount">Seconds, added to a period that is still running.</param>
    public List<UDModification> CreateModificationInfiniteFor(int amount) => [Adding(_infiniteUntil, amount)];

    public List<UDModification> CreateModificationOnRestore(long delta, int timestamp) =>
        [Adding(_count, delta), CreateRestoreStartModification(timestamp)];

    public UDModification CreateRestoreStartModification(int timestamp) => Setting(_restoreStart, timestamp);

    public List<UDModification> CreateeModificationsOnSkillUsing() =>
        IsInfinited ? [] : Stamped([Adding(_count, -1), Setting(_modifiedAt, Now)]);

    public List<UDModification> CreateModificationsOnFirstHintBoost() => CreateModificationByValue(3);

    public UDModification CreateModificationsOnFixLastChangeValueTime() => Setting(_modifiedAt, Now);

    /// <summary>Creates a modification that corrects the time of the last change if the clock was set back; otherwise null.</summary>
    public UDModification? CheckForTimeTravel()
    {
        if (Now >= LastChangeValueTime) return null;
        Log.Warning("Greetings time traveller! Fixing last resource modification time");
        return CreateModificationsOnFixLastChangeValueTime();
    }

    /// <summary>If the modifications start refilling, sets its start to now, so that the first refill comes after a full period.</summary>
    public bool TryAppendLastRestoreStartTimeModification(List<UDModification>? modifications)
    {
        if (modifications is null || !IsLastRestoreStartTimeModificationRequired(modifications)) return false;
        modifications.Insert(0, CreateRestoreStartModification(Now));
        return true;
    }

    /// <summary>Converts a duration of unlimited use into its end time, which has the same meaning on every device.</summary>
    public override UDModification PreprocessModification(UDModification modification, bool serverSync = false)
    {
        if (modification is not { field_name: infiniteUntilFieldName, field_delta: >= 1 and var seconds }) return modification;
        var time = serverSync ? modification.applyTime : Now;
        var end = Setting(_infiniteUntil, EndAfter(seconds, serverSync ? time : Math.Max(time, InfiniteUntil)));
        (end.field_delta, end.applyTime, end.doNotSync) = (0, time, modification.doNotSync);
        return end;
    }

    public override void SetIntValue(string fieldName, long? value, long? delta, int applyTime, bool serverSync = false, bool force = false)
    {
        switch (fieldName)
        {
            case valueFieldName when !serverSync && IsFree(delta):
                DebugConsole.Log("attempt of reduce unlimited value");
                return;
            case valueFieldName:
                var next = delta is { } added and not 0 ? GEUDFieldNumeric.Sum(Value, added) : value != Value ? value : null;
                if (next is null) break;
                if (applyTime >= 1 && next < IncrementalMaxValue) _modifiedAt.SetValue(applyTime, serverSync, force);
                else _modifiedAt.SetValue(Math.Max(applyTime, _modifiedAt.Value), serverSync: false, force);
                break;
            // This time follows the value. It may be set directly only to correct one in the future.
            case lastChangeValueTimeFieldName when LastChangeValueTime <= Now:
                return;
            case infiniteUntilFieldName when value >= 1:
                delta = null;
                break;
            case infiniteUntilFieldName when delta is >= 1 and var seconds:
                (value, delta) = (EndAfter(seconds, Math.Max(serverSync ? applyTime : Now, InfiniteUntil)), null);
                break;
        }
        base.SetIntValue(fieldName, value, delta, applyTime, serverSync, force);
    }

    public override bool CheckValueOnOutOfRange(string fieldName, long? value, long? dValue)
    {
        if (fieldName != valueFieldName || !IsFree(dValue)) return base.CheckValueOnOutOfRange(fieldName, value, dValue);
        DebugConsole.Log("unlimite validation");
        return true;
    }

    public override long EffectOf(string fieldName, long delta) =>
        fieldName == valueFieldName && IsFree(delta) ? 0 : base.EffectOf(fieldName, delta);

    /// <summary>
    /// Adds the start of refilling, which any change can cause, such as a product's price. Amounts spent are also taken from the bonus
    /// resources, one after the other.
    /// </summary>
    protected override void AddCollaterialModificationsInternal(UDModification modification, List<UDModification> modificationsList)
    {
        if (RestoreDeltaValue > 0) TryAppendLastRestoreStartTimeModification(modificationsList);
        if (modification is not { field_name: valueFieldName, field_delta: < 0 and var left }) return;
        var bonuses = Resource.BonusResourcesModels;
        for (var i = 0; i < bonuses.Count && left < 0; i++)
            left -= bonuses[i]?.ResourceUserData?.AddModificationByDeltaClamped(left, modificationsList) ?? 0;
    }

    static long EndAfter(long seconds, int from) => Math.Min(GEUDFieldNumeric.Sum(from, seconds), int.MaxValue);

    bool IsFree(long? delta) => delta < 0 && IsInfinited;

    List<UDModification> Stamped(List<UDModification> modifications)
    {
        TryAppendLastRestoreStartTimeModification(modifications);
        return modifications;
    }

    bool IsLastRestoreStartTimeModificationRequired(List<UDModification> modifications)
    {
        if (modifications.Count == 0 || IsRegenerationRequired) return false;
        long count = Value, ceiling = IncrementalMaxValue, period = RestorePeriod;
        foreach (var modification in modifications)
        {
            if (modification is null || !IsMeantBy(modification)) continue;
            if (modification.field_name == lastRestoreStartTimeFieldName) return false;
            if (modification.field_name == valueFieldName) count = After(modification, count);
            if (modification.field_name == incrementalMaxValueFieldName) ceiling = After(modification, ceiling);
            if (modification.field_name == restorePeriodFieldName) period = After(modification, period);
        }
        return CheckRegenerationNeed(count, ceiling, int.CreateSaturating(period));

        static long After(UDModification change, long now) => change.field_value ?? GEUDFieldNumeric.Sum(now, change.field_delta ?? 0);
    }

    /// <summary>Raises the events. An exception in a listener must not interrupt a purchase.</summary>
    void Tell(GEUDFieldNumeric field, long previous, ValueChangeType type)
    {
        var listeners = field == _count ? ValueChangedEvent
            : field == _modifiedAt ? LastChangeValueTimeChangedEvent
            : field == _max ? MaxValueChangedEvent
            : field == _infiniteUntil ? InfiniteUntilChangedEvent
            : field == _period ? RestorePeriodChangedEvent
            : field == _incrementalMax ? IncrementalMaxValueChangedEvent
            : field == _restoreStart ? LastRestoreStartTimeChangedEvent
            : null;
        Events.Tell(listeners, previous, type);
    }
}
