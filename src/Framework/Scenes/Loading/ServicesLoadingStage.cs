namespace Spindrift.Framework;

/// <summary>Waits until the <see cref="Loader"/> has started all features.</summary>
public sealed class ServicesLoadingStage(Func<Loader> make) : RoutineStage
{
    Loader? _loader;

    public override float Progress => _loader?.Progress ?? 0;

    protected override IEnumerator Steps()
    {
        _loader ??= Services.Add(make());
        yield return _loader.init();
        yield return _loader.load();
    }
}
