/*
 * Adapts the reflection-based storage to classes assignable to GEModel. It refuses other classes
 * before an element is read or written, supplies id and name for the constructor, and marks a
 * loaded model as Actual once its properties are filled.
 */
namespace Spindrift.Framework;

/// <summary>Stores models of the game's data. One without a name gets a new identifier as name.</summary>
public class GEModelJsonModelProviderStrategy : ReflectionJsonModelProviderStrategy
{
    public const string geModelIdFieldName = "id", geModelNameFieldName = "name";

    protected override bool ValidateRequiredModelType(Type? requiredModelType)
    {
        if (!base.ValidateRequiredModelType(requiredModelType)) return false;
        // The base check has ruled out null, and this one makes the cast in ParseJson valid.
        if (requiredModelType!.IsAssignableTo(typeof(GEModel))) return true;
        Log.Error($"{requiredModelType.Name} is not GEModel!");
        return false;
    }

    protected override bool ParseJson(JSONNode modelJson, Type modelType, object? arg, out object? model)
    {
        if (!base.ParseJson(modelJson, modelType, arg, out model)) return false;
        ((GEModel)model!).ForceStatus(GEMStatus.Actual);
        return true;
    }

    protected override bool GetCreateInstanceParams(JSONNode modelJson, out object?[] createInstanceParams)
    {
        var name = JSON.IsNull(modelJson, geModelNameFieldName) ? Guid.NewGuid().ToString() : modelJson[geModelNameFieldName].Value;
        // The order matters, as these become the constructor's arguments: id, then name. A missing
        // id becomes 0.
        createInstanceParams = [modelJson.GetInt(geModelIdFieldName, 0), name];
        return true;
    }
}
