namespace Spindrift.Dormant;

/// <summary>For a game that keeps nothing of its player.</summary>
public sealed class TemplateGEManager : CommonGEManager
{
    protected override AbstractGEUserDataManager CreateUserDataManager() => new MockGEUserDataManager(geModelManager);
}
