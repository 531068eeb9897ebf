using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Where rewards of some names land: a counter under its currency's code, a button under its feature's name.</summary>
public sealed class FlyingRewardDestination : Component
{
    public const string ShowName = "show";

    public string[] destinationNames = [];
    public SceneObject? targetDestination;

    /// <summary>Plays "show" when a batch sets out, and <see cref="notifyName"/> when it is here.</summary>
    public IAnimatableBehaviour? notify;

    public string notifyName = "addResource";

    /// <summary>With each arrival. Off for an object whose scale is somebody else's business.</summary>
    public bool Swells = true;

    FlyingRewardDestinationsContainer? _container;

    public bool IsActive => !IsDestroyed && Object.Active;

    public SceneObject Transform { get => targetDestination.Live() ?? Object; set => targetDestination = value; }

    internal IFieldCounter? Counter => Object.Get<IFieldCounter>();

    /// <summary>In pixels. On a counter things land on its icon.</summary>
    internal Vector2 OnScreen => IconOnScreen ?? FlightLayer.OnScreen(Transform);

    Vector2? IconOnScreen => Transform != Object ? null
        : Counter is { } counter ? counter.GetTargetPosition(counter.Key)
        : Object.Get<Counter>()?.IconOnScreen;

    /// <summary>The one of that name, if it can be seen.</summary>
    public static FlyingRewardDestination? Seen(string name) =>
        FlyingRewardDestinationsContainer.Current?.GetDestination(name) is { IsActive: true } seen ? seen : null;

    public void Notify() => notify.Live()?.StartAnimation(notifyName);

    /// <param name="provider">Busy for as long as the batch flies.</param>
    public void Show(IHoldProvider provider)
    {
        if (notify.Live() is not { } animated) return;
        (animated as IInjectableOf<IHoldProvider>)?.Inject(provider);
        animated.StartAnimation(ShowName);
    }

    /// <summary>Other names, for one that may be awake already.</summary>
    public void Rename(string[] names)
    {
        _container?.RemoveDestinaion(this);
        destinationNames = names;
        _container?.AddDestination(this);
    }

    internal Vector3 PlaceFor(SceneObject flying) =>
        IconOnScreen is { } icon ? FlightLayer.PlaceOf(icon, flying) : FlightLayer.PlaceOf(Transform, flying);

    /// <summary>One object has landed, of whatever kind of flight: it swells, coins tick and gems ring.</summary>
    internal void Receive(string name)
    {
        if (Counter is { } counter) counter.MakeVibration(1);
        else if (Swells) Swell.Play(Object);
        // Cash comes all the time, from hits that are heard themselves.
        if (name == Currency.Cash || CurrencyIcons.Of(name) == "") return;
        Resolver.Find<IAudioSystem>()?.PlaySFX(name == Currency.Gems ? SoundNumber.Gem : SoundNumber.Coin);
    }

    protected override void Wake() => Register();

    /// <summary>The table may have woken later in the same scene.</summary>
    protected override void Start() => Register();

    protected override void Destroyed() => _container?.RemoveDestinaion(this);

    void Register()
    {
        if (_container is null) (_container = FlyingRewardDestinationsContainer.Current)?.AddDestination(this);
    }
}
