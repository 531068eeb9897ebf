namespace Spindrift.Dormant;

/// <summary>Assets of any type by short name. One without a name is available only by index.</summary>
public class AssetsStorage : TypedAssetsStorage<EngineObject>
{
    private protected override bool KeepsIndex => true;

    private protected override bool IsIndexed(string? name) => !string.IsNullOrEmpty(name);
}
