namespace Spindrift.Framework;

/// <summary>
/// Limits what a product changes: a resource is filled no further than its refill limit, and never taken below its minimum.
/// </summary>
public sealed class DynamicProductModificationsBehaviour : ProductModificationsBehaviour
{
    public override List<UDModification> ApplicableModifications => D.I<AbstractGEManager>()?.getModelManager() is { } models
        ? Modifications.ConvertAll(modification => Fitted(modification, models))
        : Modifications;

    static UDModification Fitted(UDModification modification, AbstractGEModelManager models)
    {
        var (type, id, name) = (modification.modelType, modification.model_id, modification.model_name_id);
        var isNamed = !string.IsNullOrEmpty(name);
        if (modification is not { field_name: ResourceUserData.valueFieldName, field_delta: { } delta })
            return isNamed || id != null ? modification.WithDelta(modification.field_delta) : modification;

        var target = isNamed ? models.getModelByName(type, name) : id is { } known ? models.getModelById(type, known) : null;
        if (target is not ResourceModel { ResourceUserData: { } stock })
        {
            DebugConsole.Log($"Failed to find resource {(object?)id ?? "null"}|{name}", LogLevel.Error);
            return modification;
        }
        // A stock above its maximum keeps its value: a gift never reduces it.
        var (least, most) = (Math.Min(stock.MinValue, stock.Value), Math.Max(stock.IncrementalMaxValue, stock.Value));
        return modification.WithDelta(Math.Clamp(GEUDFieldNumeric.Sum(stock.Value, delta), least, most) - stock.Value);
    }
}
