using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// A change to the player's data, and the only way to make one: it names a model, a field of its player data, and the number to set or add,
/// or the text to set. <see cref="AbstractGEUserDataManager"/> applies it.
/// </summary>
public sealed class UDModification(int id, string? name) : GEModel(id, name)
{
    public const string CREATING_MODEL_FIELD_NAME = "CREATE_MODEL";

    /// <summary>Names of the target and the amounts in files and tables.</summary>
    internal const string TargetKey = "model_id", ValueKey = "field_value", DeltaKey = "field_delta";

    /// <summary>The class of the target.</summary>
    public Type? modelType;

    /// <summary>Id of the target. If it is set, the name is ignored.</summary>
    public int? model_id;

    public string? model_name_id;
    public long? field_value, field_delta;

    /// <summary>The text to set, or the description of a model to create.</summary>
    public string? string_value;

    public bool isString;

    /// <summary>When it was applied, in Unix seconds; -1 before that.</summary>
    public int applyTime = -1;

    /// <summary>Applies the change without logging it or sending it to the server.</summary>
    public bool doNotSync;

    /// <summary>Whether it was created while the game runs, not loaded with the game's data.</summary>
    public bool isDynamicModification;

    /// <summary>The name; a modification created during play gets one only when it is first read, which is rare.</summary>
    [ModelField("name")]
    public override string Name
    {
        get
        {
            if (isDynamicModification && base.Name.Length == 0) base.Name = Guid.NewGuid().ToString();
            return base.Name;
        }
        set => base.Name = value;
    }

    /// <summary>The target's class, as named in the game's data. Setting it also sets <see cref="modelType"/>.</summary>
    [ModelField("model_name")]
    public string? model_name
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            modelType = TypeOfSynonym(value);
        }
    }

    [ModelField("field_name")]
    public string field_name { get; set; } = "";

    /// <summary>The device that sent the modification; null for this one.</summary>
    internal string? Device { get; set; }

    public bool DoNotSync { get => doNotSync; set => doNotSync = value; }

    public bool isModelCreatingModification => field_name == CREATING_MODEL_FIELD_NAME;

    public static UDModification createUDModification(Type modelType, int modelId, string geUdFieldName, long? value, long? delta) =>
        createUDModification(modelType, modelId, null, geUdFieldName, value, delta);

    public static UDModification createUDModification(
        Type modelType, string modelNameId, string geUdFieldName, long? value, long? delta) =>
        createUDModification(modelType, null, modelNameId, geUdFieldName, value, delta);

    public static UDModification createUDModification(
        Type? modelType, int? modelId, string? modelNameId, string geUdFieldName, long? value, long? delta) => new(0, "")
        {
            modelType = modelType, model_id = modelId, model_name_id = modelNameId, field_name = geUdFieldName,
            field_value = value, field_delta = delta, isDynamicModification = true,
        };

    public static UDModification createStringUDModification(
        Type modelType, int? modelId, string? modelNameId, string geUdFieldName, string? value)
    {
        var modification = createUDModification(modelType, modelId, modelNameId, geUdFieldName, null, null);
        (modification.string_value, modification.isString) = (value, true);
        return modification;
    }

    public static UDModification createModelCreatingModification(
        Type modelType, int? modelId, string? modelNameId, string? newModelInfo) =>
        createStringUDModification(modelType, modelId, modelNameId, CREATING_MODEL_FIELD_NAME, newModelInfo);

    /// <summary>Creates a copy with the same target and another amount, not applied yet.</summary>
    public UDModification WithDelta(long? delta)
    {
        var copy = createUDModification(modelType, model_id, model_name_id, field_name, field_value, delta);
        (copy.string_value, copy.isString) = (string_value, isString);
        return copy;
    }

    /// <summary>Sets the target from stored data, where a number is an id and anything else a name.</summary>
    internal void AimAt(string? target) => (model_id, model_name_id) =
        int.TryParse(target, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? (id, null) : ((int?)null, target);

    /// <summary>Without levels and offers, which the game's data cannot change.</summary>
    static Type? TypeOfSynonym(string? synonym) => synonym switch
    {
        "resource" => typeof(ResourceModel),
        "persistentPref" => typeof(PersistentPrefModel),
        nameof(ProductModel) => typeof(ProductModel),
        nameof(ProductPriceModel) => typeof(ProductPriceModel),
        nameof(ProductModificationLinkModel) => typeof(ProductModificationLinkModel),
        nameof(ProductInGameCurrencyLinkModel) => typeof(ProductInGameCurrencyLinkModel),
        nameof(UDModification) => typeof(UDModification),
        _ => null,
    };
}
