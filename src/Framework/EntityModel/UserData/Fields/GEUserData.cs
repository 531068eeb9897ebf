namespace Spindrift.Framework;

/// <summary>The keys under which tables and arrays of a class of player data name the model.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GEUserDataAttribute(string geModelIdFieldName, string geModelNameFieldName) : Attribute
{
    public string geModelIdFieldName { get; set; } = geModelIdFieldName;

    public string geModelNameFieldName { get; set; } = geModelNameFieldName;
}

/// <summary>
/// What the player has or has done of one model, as named fields. Features read it and have it make modifications; only the
/// <see cref="AbstractGEUserDataManager"/> writes it. Main thread only.
/// </summary>
public class GEUserData(GEModel model)
{
    /// <summary>In the order in which they are stored.</summary>
    public readonly OrderedDictionary<string, GEUDField> fields = [];

    public GEModel Model { get; set; } = model;

    public OrderedDictionary<string, GEUDField>.ValueCollection Fields => fields.Values;

    public bool IsChanged => Fields.Any(static one => one.IsChanged);

    /// <summary>Hears whenever a field holds something else: the file that keeps it.</summary>
    internal Action<GEUserData>? Written { get; private set; }

    /// <summary>Returns what is applied and logged in its place.</summary>
    public virtual UDModification PreprocessModification(UDModification modification, bool serverSync = false) => modification;

    public virtual void Reset()
    {
        foreach (var field in Fields) field.Reset();
    }

    public void MarkAsSaved()
    {
        foreach (var field in Fields) field.MarkAsSaved();
    }

    /// <summary>Sets the value, or else adds the delta. A field that holds a text throws.</summary>
    public virtual void SetIntValue(string fieldName, long? value, long? delta, int applyTime, bool serverSync = false, bool force = false)
    {
        if (!HasAmount(value, delta) || Find(fieldName) is not { } found) return;
        var field = (GEUDFieldNumeric)found;
        field.UpdateValue(value ?? GEUDFieldNumeric.Sum(field.Value, delta!.Value), serverSync, force);
    }

    /// <summary>True when the write would stay within the field's limits by itself: whether a price can be paid.</summary>
    public virtual bool CheckValueOnOutOfRange(string fieldName, long? value, long? dValue)
    {
        if (!HasAmount(value, dValue) || Find(fieldName) is not { } found) return false;
        if (found is GEUDFieldNumeric field) return field.CheckValueOnOutOfRange(value ?? GEUDFieldNumeric.Sum(field.Value, dValue!.Value));
        Log.Warning("Try to check if value out of range in not Numeric field");
        return false;
    }

    /// <summary>How much of a delta the field would take.</summary>
    public virtual long EffectOf(string fieldName, long delta) => fields.GetValueOrDefault(fieldName) is GEUDFieldNumeric field
        ? field.Merged(GEUDFieldNumeric.Sum(field.Value, delta), serverSync: false) - field.Value
        : delta;

    /// <summary>The later of two writes wins. A field that holds a number throws.</summary>
    public virtual void SetStringValue(string fieldName, string? stringValue, int applyTime)
    {
        if (Find(fieldName) is not { } found) return;
        var field = (GEUDFieldString)found;
        if (stringValue != null && field.LastModificationTime <= applyTime) field.SetValue(stringValue, applyTime);
    }

    /// <summary>Adds to the list what has to be applied together with the modification.</summary>
    public void AddCollaterialModifications(UDModification modification, List<UDModification> modificationsList)
    {
        if (IsMeantBy(modification)) AddCollaterialModificationsInternal(modification, modificationsList);
    }

    /// <summary>Empty player data of a class, whose constructor takes the model.</summary>
    internal static GEUserData Create(Type type, GEModel model) =>
        // Every start makes hundreds of the game's own, and need not wait for reflection.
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
