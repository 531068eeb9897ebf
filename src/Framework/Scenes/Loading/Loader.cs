namespace Spindrift.Framework;

/// <summary>
/// Runs the features through the steps of the start, from <see cref="Feature.Init"/> on. After a failure it continues where it stopped: no
/// step that succeeded runs twice for a feature.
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

    /// <summary>Raised when the game has loaded. Handlers added later are called at once.</summary>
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

    /// <summary>Progress of the start, from 0 to 1.</summary>
    public float Progress => (float)_passed / _loading.Length;

    /// <summary>Creates the services that need no data. Throws if a feature does.</summary>
    public virtual IEnumerator init() => _init.Pass(this);

    /// <summary>Runs all later steps. Throws if a feature does.</summary>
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
