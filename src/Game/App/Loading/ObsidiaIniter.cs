namespace Spindrift.App;

/// <summary>Delays the loading stages until the upgrade tables are ready.</summary>
sealed class ObsidiaIniter : RoutineStage
{
    protected override IEnumerator Steps()
    {
        yield return Resolver.Need<IGlobalConfig>().SystemPreparing();
    }
}
