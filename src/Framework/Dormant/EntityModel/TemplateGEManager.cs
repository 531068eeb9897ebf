namespace Spindrift.Dormant;

/// <summary>For a game without any player data.</summary>
public sealed class TemplateGEManager : CommonGEManager
{
    protected override AbstractGEUserDataManager CreateUserDataManager() => new MockGEUserDataManager(geModelManager);
}
