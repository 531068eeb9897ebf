namespace Spindrift.Framework;

/// <summary>Factors by which rewards increase, by resource name.</summary>
public interface IMultiplier
{
    int GetByName(string name);
}

/// <summary>Grants more gold while a multiplier is active.</summary>
public sealed class DailyBonusProductModificationsBehaviour : SimpleProductModificationsBehaviour
{
    const string Gold = GEM.Resources.GoldResourceName;

    public override List<UDModification> ApplicableModifications => D.I<IMultiplier>() is { } multiplier
        ? Modifications.ConvertAll(m => m.model_name_id == Gold ? m.WithDelta(m.field_delta * multiplier.GetByName(Gold)) : m)
        : Modifications;
}
