using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// The destination of rewards with certain names: a counter with its currency's code, or a button with its feature's name.
/// </summary>
public sealed class FlyingRewardDestination : Component
{
    public const string ShowName = "show";

    public string[] destinationNames = [];
    public SceneObject? targetDestination;

    /// <summary>Plays "show" when a batch starts, and <see cref="notifyName"/> when it arrives.</summary>
    public IAnimatableBehaviour? notify;

    public string notifyName = "addResource";

    /// <summary>Whether the object briefly grows at each arrival. Turn this off if other code controls its scale.</summary>
    public bool Swells = true;

    FlyingRewardDestinationsContainer? _container;

    public bool IsActive => !IsDestroyed && Object.Active;

    public SceneObject Transform { get => targetDestination.Live() ?? Object; set => targetDestination = value; }

    internal IFieldCounter? Counter => Object.Get<IFieldCounter>();

    /// <summary>The position in pixels; for a counter, that of its icon.</summary>
    internal Vector2 OnScreen => IconOnScreen ?? FlightLayer.OnScreen(Transform);

    Vector2? IconOnScreen => Transform != Object ? null
        : Counter is { } counter ? counter.GetTargetPosition(counter.Key)
        : Object.Get<Counter>()?.IconOnScreen;

    /// <summary>Returns the destination of a name if it is visible, otherwise null.</summary>
    public static FlyingRewardDestination? Seen(string name) =>
        FlyingRewardDestinationsContainer.Current?.GetDestination(name) is { IsActive: true } seen ? seen : null;

    public void Notify() => notify.Live()?.StartAnimation(notifyName);

    /// <param name="provider">Busy while the batch is flying.</param>
    public void Show(IHoldProvider provider)
    {
        if (notify.Live() is not { } animated) return;
        (animated as IInjectableOf<IHoldProvider>)?.Inject(provider);
        animated.StartAnimation(ShowName);
    }

    /// <summary>Replaces the names, even if the destination is already awake.</summary>
    public void Rename(string[] names)
    {
        _container?.RemoveDestinaion(this);
        destinationNames = names;
        _container?.AddDestination(this);
    }

    internal Vector3 PlaceFor(SceneObject flying) =>
        IconOnScreen is { } icon ? FlightLayer.PlaceOf(icon, flying) : FlightLayer.PlaceOf(Transform, flying);

    /// <summary>
    /// Handles the arrival of an object from any kind of flight: the destination grows briefly, and currency makes a sound.
    /// </summary>
    internal void Receive(string name)
    {
        if (Counter is { } counter) counter.MakeVibration(1);
        else if (Swells) Swell.Play(Object);
        // Without a sound for cash, which arrives all the time from hits that have their own.
        if (name == Currency.Cash || CurrencyIcons.Of(name) == "") return;
        Resolver.Find<IAudioSystem>()?.PlaySFX(name == Currency.Gems ? SoundNumber.Gem : SoundNumber.Coin);
    }

    protected override void Wake() => Register();

    /// <summary>Registers again, since the container may have woken later in the same scene.</summary>
    protected override void Start() => Register();

    protected override void Destroyed() => _container?.RemoveDestinaion(this);

    void Register()
    {
        if (_container is null) (_container = FlyingRewardDestinationsContainer.Current)?.AddDestination(this);
    }
}
