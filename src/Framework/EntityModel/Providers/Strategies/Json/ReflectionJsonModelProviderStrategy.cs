namespace Spindrift.Framework;

/// <summary>
/// Stores any class, with a member for each property that has a <see cref="ModelFieldAttribute"/>. Not for concurrent calls.
/// </summary>
public class ReflectionJsonModelProviderStrategy : BaseJsonModelProviderStrategy
{
    /// <summary>The stored properties of the class that is being processed.</summary>
    List<StoredProperty> _properties = [];

    protected override IList? ParseJsonArray(Type modelType, JSONArray inputDataJsonArray, object? arg)
    {
        _properties = StoredProperty.Of(modelType);
        return base.ParseJsonArray(modelType, inputDataJsonArray, arg);
    }

    protected override IList? WriteInJson(Type modelType, IList models, JSONNode dataPointerJson)
    {
        _properties = StoredProperty.Of(modelType);
        return base.WriteInJson(modelType, models, dataPointerJson);
    }

    /// <summary>Reads a model. Members that are missing, null or invalid leave the property at its initial value.</summary>
    protected override bool ParseJson(JSONNode modelJson, Type modelType, object? arg, out object? model)
    {
        model = GetCreateInstanceParams(modelJson, out var arguments) ? CreateModel(modelType, arguments) : null;
        if (model is null) return false;
        foreach (var property in _properties)
        {
            try
            {
                if (!JSON.IsNull(modelJson, property.Name) && modelJson[property.Name].As(property.ValueType) is { } value)
                    property.Set(model, value);
            }
            catch (NotImplementedException e)
            {
                Log.Exception(e);
                Log.Warning($"json exception: modelType:{modelType.Name} field:{property.Name}");
            }
        }
        return true;
    }

    protected override bool ConvertModelInJson(object model, Type modelType, out JSONClass jsonModel)
    {
        jsonModel = [];
        foreach (var property in _properties)
            if (property.Get(model) is { } value) jsonModel[property.Name].SetAs(property.ValueType, value);
        return true;
    }

    /// <summary>Reads the arguments for the model's constructor.</summary>
    protected virtual bool GetCreateInstanceParams(JSONNode modelJson, out object?[] createInstanceParams)
    {
        createInstanceParams = [];
        return true;
    }
}
