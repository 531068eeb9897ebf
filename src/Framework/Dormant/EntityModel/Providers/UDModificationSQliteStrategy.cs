using static Spindrift.Framework.UDModification;

namespace Spindrift.Dormant;

/// <summary>Also stores target and amounts. The text of a modification has no column and is not stored.</summary>
public sealed class UDModificationSQliteStrategy : SQLiteModelProviderStrategy
{
    protected override string[] GetAdditionalColumns() => [TargetKey, ValueKey, DeltaKey];

    protected override object?[] GetAdditionalValues(BaseModel model)
    {
        var modification = (UDModification)model;
        return [(object?)modification.model_id ?? modification.model_name_id, modification.field_value, modification.field_delta];
    }

    protected override void SetAdditionalValues(DataRow row, BaseModel model)
    {
        var modification = (UDModification)model;
        modification.AimAt(row.Text(TargetKey));
        (modification.field_value, modification.field_delta) = (row.Number(ValueKey), row.Number(DeltaKey));
    }
}
