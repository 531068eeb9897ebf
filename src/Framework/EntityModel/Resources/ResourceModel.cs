namespace Spindrift.Framework;

/// <summary>A currency, or a stock that refills. Its name is its currency code.</summary>
[GEModel("resource")]
public class ResourceModel(int id, string name, bool isNonSynced) : GEModel(id, name)
{
    public ResourceModel(int id, string name) : this(id, name, isNonSynced: false) { }

    /// <summary>The maximum; values above it are cut off. A resource without one can hold nothing.</summary>
    [ModelField("max")]
    public long DefaultMaxValue { get; set; }

    /// <summary>Seconds between two refills.</summary>
    [ModelField("increment_seconds")]
    public int DefaultRestorePeriod { get; set; }

    [ModelField("increment")]
    public int DefaultRestoreDeltaValue { get; set; }

    /// <summary>The value up to which it refills.</summary>
    [ModelField("incremental_max")]
    public long DefaultIncrementalMaxValue { get; set; }

    /// <summary>Resources from which everything spent of this one is also taken. Null for an unknown name.</summary>
    public IReadOnlyList<ResourceModel?> BonusResourcesModels { get; private set; } = [];

    public ResourceUserData? ResourceUserData => userData as ResourceUserData;

    public override bool IsNonSynced => isNonSynced;

    public virtual bool IsAvailable => ResourceUserData is { } data && (data.Value > 0 || data.IsInfinited);

    public void SetBonusResourcesModels(ResourceModel?[] models) => BonusResourcesModels = models;
}
