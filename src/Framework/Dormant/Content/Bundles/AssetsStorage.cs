namespace Spindrift.Dormant;

/// <summary>Assets of any kind by short name. One without a name is had by its place only.</summary>
public class AssetsStorage : TypedAssetsStorage<EngineObject>
{
    private protected override bool KeepsIndex => true;

    private protected override bool IsIndexed(string? name) => !string.IsNullOrEmpty(name);
}
