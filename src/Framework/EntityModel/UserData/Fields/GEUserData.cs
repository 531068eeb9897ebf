namespace Spindrift.Framework;

/// <summary>The columns or members that store a model's id and name for a class of player data.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GEUserDataAttribute(string geModelIdFieldName, string geModelNameFieldName) : Attribute
{
    public string geModelIdFieldName { get; set; } = geModelIdFieldName;

    public string geModelNameFieldName { get; set; } = geModelNameFieldName;
}

/// <summary>
/// What the player has or has done of one model, as named fields. Features read it and create modifications; only the
/// <see cref="AbstractGEUserDataManager"/> writes it. Use it on the main thread.
/// </summary>
public class GEUserData(GEModel model)
{
    /// <summary>The fields in the order in which they are stored.</summary>
    public readonly OrderedDictionary<string, GEUDField> fields = [];

    public GEModel Model { get; set; } = model;

    public OrderedDictionary<string, GEUDField>.ValueCollection Fields => fields.Values;

    public bool IsChanged => Fields.Any(static one => one.IsChanged);

    /// <summary>Called whenever a field changes, so that the file which stores it knows.</summary>
    internal Action<GEUserData>? Written { get; private set; }

    /// <summary>Returns the modification that is applied and logged instead of the given one.</summary>
    public virtual UDModification PreprocessModification(UDModification modification, bool serverSync = false) => modification;

    public virtual void Reset()
    {
        foreach (var field in Fields) field.Reset();
    }

    public void MarkAsSaved()
    {
        foreach (var field in Fields) field.MarkAsSaved();
    }

    /// <summary>Sets a value, or adds a delta if there is no value. Throws if the field holds a text.</summary>
    public virtual void SetIntValue(string fieldName, long? value, long? delta, int applyTime, bool serverSync = false, bool force = false)
    {
        if (!HasAmount(value, delta) || Find(fieldName) is not { } found) return;
        var field = (GEUDFieldNumeric)found;
        field.UpdateValue(value ?? GEUDFieldNumeric.Sum(field.Value, delta!.Value), serverSync, force);
    }

    /// <summary>Whether a write would stay within the field's limits, such as whether a price can be paid.</summary>
    public virtual bool CheckValueOnOutOfRange(string fieldName, long? value, long? dValue)
    {
        if (!HasAmount(value, dValue) || Find(fieldName) is not { } found) return false;
        if (found is GEUDFieldNumeric field) return field.CheckValueOnOutOfRange(value ?? GEUDFieldNumeric.Sum(field.Value, dValue!.Value));
        Log.Warning("Try to check if value out of range in not Numeric field");
        return false;
    }

    /// <summary>The part of a delta that the field would accept.</summary>
    public virtual long EffectOf(string fieldName, long delta) => fields.GetValueOrDefault(fieldName) is GEUDFieldNumeric field
        ? field.Merged(GEUDFieldNumeric.Sum(field.Value, delta), serverSync: false) - field.Value
        : delta;

    /// <summary>Sets a text. Of two writes, the later one wins. Throws if the field holds a number.</summary>
    public virtual void SetStringValue(string fieldName, string? stringValue, int applyTime)
    {
        if (Find(fieldName) is not { } found) return;
        var field = (GEUDFieldString)found;
        if (stringValue != null && field.LastModificationTime <= applyTime) field.SetValue(stringValue, applyTime);
    }

    /// <summary>Adds further modifications to the list that must be applied together with this one.</summary>
    public void AddCollaterialModifications(UDModification modification, List<UDModification> modificationsList)
    {
        if (IsMeantBy(modification)) AddCollaterialModificationsInternal(modification, modificationsList);
    }

    /// <summary>Creates empty player data. The class needs a constructor that takes the model.</summary>
    internal static GEUserData Create(Type type, GEModel model) =>
        // Every start creates hundreds of these, so the game's own classes avoid reflection.
        type == typeof(LevelModelUserData) ? new LevelModelUserData(model)
        : type == typeof(ResourceUserData) ? new ResourceUserData((ResourceModel)model)
        : type == typeof(PersistentPrefUserData) ? new PersistentPrefUserData(model)
        : type == typeof(OfferUserData) ? new OfferUserData(model)
        : (GEUserData)Activator.CreateInstance(type, model)!;

    internal void TellWritesTo(Action<GEUserData> keeper)
    {
        Written = keeper;
        foreach (var field in Fields) field.Owner = this;
    }

    internal void OnFieldWritten() => Written?.Invoke(this);

    protected virtual void AddCollaterialModificationsInternal(UDModification modification, List<UDModification> modificationsList) { }

    protected bool IsMeantBy(UDModification modification) =>
        modification.modelType == Model.thisModelType
        && (modification.model_id is null || modification.model_id == Model.Id)
        && (string.IsNullOrEmpty(modification.model_name_id) || modification.model_name_id == Model.Name);

    protected T Add<T>(T field) where T : GEUDField
    {
        fields.Add(field.Name, field);
        return field;
    }

    protected GEUDFieldNumeric AddNumber(string name, SyncStrategy strategy, long defaultValue = 0, long max = long.MaxValue) =>
        Add(new GEUDFieldNumeric(name, defaultValue, strategy, 0, max));

    protected UDModification Setting(GEUDField field, long value) =>
        UDModification.createUDModification(Model.thisModelType, Model.Name, field.Name, value, null);

    protected UDModification Adding(GEUDField field, long delta) =>
        UDModification.createUDModification(Model.thisModelType, Model.Name, field.Name, null, delta);

    GEUDField? Find(string fieldName)
    {
        if (!fields.TryGetValue(fieldName, out var field)) Log.Warning($"can not find field: {fieldName}!");
        return field;
    }

    bool HasAmount(long? value, long? delta)
    {
        if (value != null && delta != null)
            Log.Warning($"value != null && delta != null! delta will ignore! type:{GetType().Name} model.Id:{Model.Id}");
        if (value != null || delta != null) return true;
        Log.Error($"value == null && delta == null! type:{GetType().Name} model.Id:{Model.Id}");
        return false;
    }
}
