using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// The one way in which anything of the player changes: it names a model, a field of that model's player data, and the number to
/// set or to add, or the text to set. <see cref="AbstractGEUserDataManager"/> applies it.
/// </summary>
public sealed class UDModification(int id, string? name) : GEModel(id, name)
{
    public const string CREATING_MODEL_FIELD_NAME = "CREATE_MODEL";

    /// <summary>What files and tables call its target and its amounts.</summary>
    internal const string TargetKey = "model_id", ValueKey = "field_value", DeltaKey = "field_delta";

    /// <summary>The target's class.</summary>
    public Type? modelType;

    /// <summary>The target. Where there is an id, the name does not count.</summary>
    public int? model_id;

    public string? model_name_id;
    public long? field_value, field_delta;

    /// <summary>The text to set, or what describes the model to be made.</summary>
    public string? string_value;

    public bool isString;

    /// <summary>Unix seconds; -1 until it is applied.</summary>
    public int applyTime = -1;

    /// <summary>It is applied, but neither logged nor sent.</summary>
    public bool doNotSync;

    /// <summary>It was made while the game runs, not read from its data.</summary>
    public bool isDynamicModification;

    /// <summary>One that is made in play gets its identifier when somebody first asks: most are never asked.</summary>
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

    /// <summary>The target's class as the game's data name it. It sets <see cref="modelType"/>.</summary>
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

    /// <summary>Who has sent it; null for what was made on this device.</summary>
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

    /// <summary>A new one that is not applied yet, with the same target and another amount.</summary>
    public UDModification WithDelta(long? delta)
    {
        var copy = createUDModification(modelType, model_id, model_name_id, field_name, field_value, delta);
        (copy.string_value, copy.isString) = (string_value, isString);
        return copy;
    }

    /// <summary>A stored target is an id when it is a number, and else a name.</summary>
    internal void AimAt(string? target) => (model_id, model_name_id) =
        int.TryParse(target, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? (id, null) : ((int?)null, target);

    /// <summary>Levels and offers are not among them: the game's data cannot change those.</summary>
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
