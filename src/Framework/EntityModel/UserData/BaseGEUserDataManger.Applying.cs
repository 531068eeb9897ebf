/*
 * Carries out changes to the player's data and records them for the server. applayUDModifications
 * works on its own copy of the list: Prepare lets the preprocessors and the user data amend it,
 * then TryApply passes each entry to Create or Write, and what these return goes to the sync
 * controller. Write treats texts by their time and logs numbers by their actual effect. While a
 * load runs, calls wait in _afterLoad instead. checkUDModificationsApplaying tells beforehand
 * whether a list fits the limits; applying does not call it, so a caller that needs the answer
 * must ask first.
 */
namespace Spindrift.Framework;

/// <summary>The road of a modification. Every hit of a run comes this way, so it allocates nothing of its own.</summary>
public partial class BaseGEUserDataManger
{
    readonly List<IApplyModificationsPreprocessor> _preprocessors = [];
    /// <summary>
    /// Empty lists for reuse. There can be several, because listeners and preprocessors may apply
    /// further modifications while an outer call still goes through its own list.
    /// </summary>
    readonly Stack<List<UDModification>> _spareLists = [];

    public override void AddPreprocessor(IApplyModificationsPreprocessor processor) => _preprocessors.Add(processor);

    public override void applayUDModifications(
        IReadOnlyList<UDModification>? modifications, bool sync = true, bool overwrite = false, bool serverSync = false)
    {
        if (_loading != null)
        {
            // Copied, since the caller may change its list before the load has ended.
            Defer([.. modifications ?? []], sync);
            return;
        }
        OnApplyUDModificationStarted();
        var list = BorrowCopy(modifications ?? []);
        try
        {
            // A null list skips the preprocessors, but still raises both events and can still
            // request a save.
            if (modifications != null) Prepare(list, serverSync);
            foreach (var modification in list) TryApply(modification, overwrite, serverSync);
            if (sync) PutSyncRequest();
        }
        finally
        {
            GiveBack(list);
            OnApplyUDModificationEnded();
        }
    }

    public override bool checkUDModificationsApplaying(IReadOnlyList<UDModification> modifications)
    {
        for (var i = 0; i < modifications.Count; i++)
        {
            var modification = modifications[i];
            if (TargetOf(modification)?.userData is not { } data)
            {
                Log.Warning($"don't find geModel! modification.Id:{modification.Id}");
                return false;
            }
            // Two amounts of one currency are one price.
            var (value, delta) = (modification.field_value, modification.field_delta);
            // Looks back for entries on the same field and adds them up. Two entries of -60 are
            // checked as -60 and then -120, so a balance of 100 fails at the second. An earlier
            // fixed value ends the search: set to 50, then -60, is checked as the value -10.
            for (var j = i - 1; j >= 0 && value is null && delta is { } later; j--)
            {
                var earlier = modifications[j];
                if (earlier.field_name != modification.field_name || TargetOf(earlier)?.userData != data) continue;
                if (earlier.field_value is { } set) (value, delta) = (GEUDFieldNumeric.Sum(set, later), null);
                else delta = GEUDFieldNumeric.Sum(earlier.field_delta ?? 0, later);
            }
            // Checks the running total at each entry, so a later gain does not make up for an
            // earlier overdraft.
            if (!data.CheckValueOnOutOfRange(modification.field_name, value, delta)) return false;
        }
        return true;
    }

    void Defer(UDModification[] modifications, bool sync) => _afterLoad.Enqueue(() => applayUDModifications(modifications, sync));

    GEModel? TargetOf(UDModification modification) =>
        FindGEModel(modification.modelType, modification.model_id, modification.model_name_id);

    void Prepare(List<UDModification> list, bool serverSync)
    {
        for (var i = 0; i < _preprocessors.Count; i++) Amend(list, _preprocessors[i], static (processor, list) => processor.Apply(list));
        // Modifications from the server have passed the preprocessors by now, but get no
        // collateral ones.
        if (serverSync) return;
        // The loop needs a copy because the list grows meanwhile. Modifications added here
        // therefore bring no collateral ones of their own.
        var asked = BorrowCopy(list);
        foreach (var modification in asked)
        {
            if (modification is { isModelCreatingModification: false } && TargetOf(modification)?.userData is { } data)
                Amend(list, (data, modification), static (one, list) => one.data.AddCollaterialModifications(one.modification, list));
        }
        GiveBack(asked);
    }

    /// <summary>Whoever throws has changed nothing: the player still gets what they have paid for.</summary>
    void Amend<T>(List<UDModification> list, T who, Action<T, List<UDModification>> amend)
    {
        var before = BorrowCopy(list);
        try
        {
            amend(who, list);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            list.Clear();
            list.AddRange(before);
        }
        GiveBack(before);
    }

    void TryApply(UDModification? modification, bool overwrite, bool serverSync)
    {
        if (modification is null) return;
        try
        {
            // One that is not synchronised keeps the time it came with.
            if (!modification.doNotSync) modification.applyTime = TimeUtils.GetUnixTimeStamp();
            var applied = modification.isModelCreatingModification ? Create(modification) : Write(modification, overwrite, serverSync);
            // Looks at the returned object, as Write may have set doNotSync or replaced the
            // modification. Null means that nothing was done, so nothing is logged.
            if (applied is { doNotSync: false }) _syncController.StoreModification(applied, sync: false);
        }
        catch (Exception e)
        {
            DebugConsole.Log($"{e.Message} {e.StackTrace}", LogLevel.Exception);
        }
    }

    UDModification? Create(UDModification modification)
    {
        object?[] args = [modification.model_id ?? -1, modification.model_name_id, modification.string_value];
        if (CreateModel(modification.modelType, args) is not { } model) return null;
        // The log then names the model even if the request had no name.
        modification.model_name_id = model.Name;
        return modification;
    }

    GEModel? CreateModel(Type? type, object?[] args)
    {
        if (type is null || !_userDataTypes.TryGetValue(type, out var dataType))
        {
            Log.Error("Failed to get userdata type for model type " + type?.FullName);
            return null;
        }
        var model = _models.CreateModel(type, args);
        if (model != null) model.userData = GEUserData.Create(dataType, model);
        return model;
    }

    /// <summary>Returns what was done, for the log; null when there is nothing that it could change.</summary>
    UDModification? Write(UDModification modification, bool overwrite, bool serverSync)
    {
        var target = TargetOf(modification);
        // A preference comes into being with its first write. For other types, a missing model
        // means that the modification is dropped.
        if (target is null && modification.modelType == typeof(PersistentPrefModel))
            target = CreateModel(modification.modelType, [modification.model_id ?? -1, modification.model_name_id]);
        if (target?.userData is not { } data) return null;

        modification.model_name_id = target.Name;
        modification = data.PreprocessModification(modification, serverSync);
        // Must follow the preprocessing, which can return a different object.
        if (target.IsNonSynced) modification.doNotSync = true;
        MarkAsChanged(data);
        return modification.isString ? WriteText(data, modification, overwrite, serverSync) : WriteNumber(data, modification, serverSync);
    }

    static UDModification WriteText(GEUserData data, UDModification modification, bool overwrite, bool serverSync)
    {
        var time = overwrite ? TimeUtils.GetUnixTimeStamp() : modification.applyTime;
        // What the player does now is the latest, also on a clock that was set back.
        var last = (data.fields.GetValueOrDefault(modification.field_name) as GEUDFieldString)?.LastModificationTime ?? time;
        // If the stored text has time 1000 and the clock now says 900, both the field and the log
        // get 1000. News from the server keeps its own time instead.
        if (!serverSync && last > time) modification.applyTime = time = last;
        data.SetStringValue(modification.field_name, modification.string_value, time);
        return modification;
    }

    static UDModification WriteNumber(GEUserData data, UDModification modification, bool serverSync)
    {
        // Must be worked out before the field is written, because it depends on the current value.
        var done = serverSync ? modification : AsItTakesEffect(data, modification);
        data.SetIntValue(modification.field_name, modification.field_value, modification.field_delta, modification.applyTime, serverSync);
        return done;
    }

    /// <summary>Spending stops at nothing, and some fields only grow. Other devices take the log as it is, so it says the same.</summary>
    static UDModification AsItTakesEffect(GEUserData data, UDModification modification)
    {
        var (value, delta) = (modification.field_value, modification.field_delta);
        if (data.fields.GetValueOrDefault(modification.field_name) is not GEUDFieldNumeric field) return modification;
        // With 30 left, a request for -50 is logged as -30.
        if (value is { } set) value = field.Merged(set, serverSync: false);
        else if (delta is { } added) delta = data.EffectOf(modification.field_name, added);
        if (value == modification.field_value && delta == modification.field_delta) return modification;
        // The request itself stays as it was, since WriteNumber still passes its values to the
        // field. The copy must carry doNotSync, which TryApply reads to decide about logging.
        var done = modification.WithDelta(delta);
        done.field_value = value;
        (done.applyTime, done.doNotSync) = (modification.applyTime, modification.doNotSync);
        return done;
    }

    List<UDModification> BorrowCopy(IReadOnlyList<UDModification> modifications)
    {
        if (!_spareLists.TryPop(out var list)) list = [];
        list.AddRange(modifications);
        return list;
    }

    void GiveBack(List<UDModification> list)
    {
        // BorrowCopy only appends, so a list has to be empty when it goes back. The caller must
        // not touch it afterwards.
        list.Clear();
        _spareLists.Push(list);
    }
}
