/*
 * Adds the target and the amount of a modification to what the base class stores by reflection. In
 * both directions the base conversion runs first, and the members handled here are then set on its
 * result. A refusal returns false, which makes the base classes give up the whole list, so one
 * incomplete modification fails the load or save.
 */
using static Spindrift.Framework.UDModification;

namespace Spindrift.Framework;

/// <summary>Stores modifications. Each needs a target, and a value or a delta; others are refused.</summary>
public sealed class UDModification_Json_ModelProviderStrategy : GEModelJsonModelProviderStrategy
{
    protected override bool ParseJson(JSONNode modelJson, Type modelType, object? arg, out object? model)
    {
        if (!base.ParseJson(modelJson, modelType, arg, out model) || model is not UDModification modification) return false;
        if (JSON.IsNull(modelJson, TargetKey)) return Refuse("model json doesn't has model_id field");
        modification.AimAt(modelJson[TargetKey].Value);
        // A value wins over a delta: with 5 as value and 2 as delta, this step applies only the 5.
        if (!JSON.IsNull(modelJson, ValueKey)) modification.field_value = modelJson[ValueKey].AsLong;
        else if (!JSON.IsNull(modelJson, DeltaKey)) modification.field_delta = modelJson[DeltaKey].AsLong;
        else return Refuse("model json doesn't has field_value and field_delta fields");
        return true;
    }

    protected override bool ConvertModelInJson(object model, Type modelType, out JSONClass jsonModel)
    {
        if (!base.ConvertModelInJson(model, modelType, out jsonModel) || model is not UDModification modification) return false;
        // The name is written only when there is no id.
        if (modification.model_id is { } id) jsonModel[TargetKey] = new JSONData(id);
        else if (!string.IsNullOrEmpty(modification.model_name_id)) jsonModel[TargetKey] = modification.model_name_id;
        else return Refuse("udModification.model_id == null && udModification.model_name_id == null");

        // The test is for null, not zero, so a value of 0 is written and still takes precedence
        // over a delta.
        if (modification.field_value is { } value) jsonModel[ValueKey] = new JSONData(value);
        else if (modification.field_delta is { } delta) jsonModel[DeltaKey] = new JSONData(delta);
        else return Refuse("udModification.field_value == null && udModification.field_delta == null");
        return true;
    }

    static bool Refuse(string why)
    {
        Log.Warning(why);
        return false;
    }
}
