/*
 * Converts between JSON nodes and lists of models, one element at a time. The two public methods
 * check their input and then go through ParseJsonArray or WriteInJson, which call the abstract
 * conversions that subclasses supply. Failure is null for a list and false for one element. An
 * empty input gives an empty list, which counts as success.
 */
namespace Spindrift.Framework;

/// <summary>Stores models as JSON objects. If one is invalid the whole operation fails. Deletion is not supported.</summary>
public abstract class BaseJsonModelProviderStrategy : AbstractModelProviderStrategy
{
    /// <param name="inputData">An array, a single node, or a list of texts.</param>
    public override IList? LoadModels(Type modelType, object? inputData, object? arg) =>
        ValidateRequiredModelType(modelType) && TryCastToJsonArray(inputData) is { } array && ValidateArg(arg)
            ? ParseJsonArray(modelType, array, arg)
            : null;

    /// <summary>Writes models as elements of an array, or as members of an object.</summary>
    public override IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion)
    {
        if (isDeletion || !ValidateRequiredModelType(modelType) || !ValidateModels(modelType, models)) return null;
        return dataPointer is JSONNode node
            ? WriteInJson(modelType, models, node)
            : Failure.Warning<IList>(dataPointer is null ? "data pointer is null!" : "data pointer is not JSONNode!");
    }

    /// <summary>
    /// The array case must precede the node case, or an array would be wrapped as the single
    /// element of another. A text that parses to null becomes an empty node, so the count stays the
    /// same. A lone string is no sequence of strings and ends in the last warning.
    /// </summary>
    public static JSONArray? TryCastToJsonArray(object? inputData) => inputData switch
    {
        null => Failure.Warning<JSONArray>("inputData is null!"),
        JSONArray array => array,
        JSONNode node => [node],
        IEnumerable<string> texts => [.. texts.Select(static text => JSON.Parse(text) ?? new JSONNode())],
        _ => Failure.Warning<JSONArray>("inputData is not valid: not JSONNode and not List<string>!"),
    };

    protected virtual bool ValidateRequiredModelType(Type? requiredModelType)
    {
        if (requiredModelType is null) Log.Warning("requiredModelType is null!");
        return requiredModelType != null;
    }

    protected virtual bool ValidateArg(object? arg) => true;

    protected virtual bool ValidateModels(Type modelType, IList models) => true;

    protected virtual IList? ParseJsonArray(Type modelType, JSONArray inputDataJsonArray, object? arg)
    {
        var models = new List<object?>();
        foreach (var json in inputDataJsonArray)
        {
            // If the third of five elements fails, the two models already made are dropped with
            // the list.
            if (!ParseJson(json, modelType, arg, out var model)) return null;
            models.Add(model);
        }
        return models;
    }

    protected virtual IList? WriteInJson(Type modelType, IList models, JSONNode dataPointerJson)
    {
        var written = new List<JSONClass>();
        foreach (var model in models)
        {
            if (!ConvertModelInJson(model, modelType, out var json)) return null;
            written.Add(json);
            // This happens within the loop, so when a later model fails and the result is null,
            // the node has already received the earlier ones.
            dataPointerJson.include(json);
        }
        return written;
    }

    protected abstract bool ParseJson(JSONNode modelJson, Type modelType, object? arg, out object? model);

    protected abstract bool ConvertModelInJson(object model, Type modelType, out JSONClass jsonModel);
}
