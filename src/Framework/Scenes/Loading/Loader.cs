namespace Spindrift.Framework;

/// <summary>
/// Leads the features through the moments of the start, from <see cref="Feature.Init"/> on. After a failure it goes on where it
/// stood: nobody has a moment twice that went well.
/// </summary>
public class Loader : Component, ISceneComponent
{
    public const string FinishEvent = "Loader.Finish";

    readonly Moment _init = Moment.Of(static feature => feature.Init());

    readonly Moment[] _loading =
    [
        Moment.Waiting(static feature => feature.LoadParameters()),
        Moment.Of(static feature => feature.AfterParameters()),
        Moment.Waiting(static feature => feature.LoadPlayer()),
        Moment.Of(static feature => feature.AfterPlayer()),
        Moment.Waiting(static feature => feature.Fetch(), isNeeded: false),
        Moment.Of(static feature => feature.Install()),
        Moment.Waiting(static feature => feature.Load(), isNeeded: false),
        Moment.Of(static feature => feature.AfterLoads()),
        Moment.Waiting(static feature => feature.CatchUp(), isNeeded: false),
        Moment.Of(static feature => feature.Complete(), isNeeded: false),
    ];

    Action? _succeeded;
    int _passed;

    /// <summary>The game has loaded. Whoever comes later is called at once.</summary>
    public event Action successLoadingEventHandler
    {
        add
        {
            if (IsLoaded) value();
            else _succeeded += value;
        }
        remove => _succeeded -= value;
    }

    public bool IsLoaded { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Progress => (float)_passed / _loading.Length;

    /// <summary>Makes the services that need no data. A routine that throws what a feature has thrown.</summary>
    public virtual IEnumerator init() => _init.Pass(this);

    /// <summary>Everything else, in the same way.</summary>
    public IEnumerator load()
    {
        for (; _passed < _loading.Length; _passed++) yield return _loading[_passed].Pass(this);
        if (!IsLoaded) OnAppLoadingComlete();
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(Loader), this);

    void OnAppLoadingComlete()
    {
        IsLoaded = true;
        Events.Tell(_succeeded);
        _succeeded = null;
        Resolver.Find<IGameEventObserverble>()?.Notify(FinishEvent);
    }
}
