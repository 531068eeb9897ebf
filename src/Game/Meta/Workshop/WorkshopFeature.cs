namespace Spindrift.Meta;

/// <summary>The workshop: upgrades for good, and the prizes along their way.</summary>
sealed class WorkshopFeature : Feature
{
    public override void Install() => Services.Add(new WorkshopProgress(WorkshopTuning.Current));

    public override void AfterLoads() => Resolver.Need<WorkshopProgress>().ApplyPrizes();
}
