namespace Spindrift.App;

/// <summary>Holds the stages back until the numbers of the run have been read.</summary>
sealed class ObsidiaIniter : RoutineStage
{
    protected override IEnumerator Steps()
    {
        yield return Resolver.Need<IGlobalConfig>().SystemPreparing();
    }
}
