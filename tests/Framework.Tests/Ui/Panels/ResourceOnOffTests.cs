/*
 * Checks a controller that switches two sets of objects by whether a resource has any amount left.
 * Add puts the controller on the very object it switches off at zero, with _none as the opposite,
 * and Coins stands in for both the resource and the service that finds it by name. The service has
 * to be registered before Add, because the controller looks for its resource once it is in the
 * game.
 */
namespace Spindrift.Tests;

public sealed class ResourceOnOffTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly SceneObject _none = new("None");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void It_follows_the_counter_even_while_it_has_switched_itself_off()
    {
        var coins = new Coins();
        Services.Add<IUIFreezeResourceController>(coins);
        var some = Add("coins").Object;
        Assert.Equal((false, true), (some.ActiveSelf, _none.ActiveSelf));
        // The controller's own object is inactive at this point, so the change can reach it only
        // if it still listens while switched off.
        coins.Add(5);
        Assert.Equal((true, false), (some.ActiveSelf, _none.ActiveSelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void With_nothing_to_follow_it_removes_itself_and_a_wrong_name_is_an_error(bool hasFreezer)
    {
        if (hasFreezer) Services.Add<IUIFreezeResourceController>(new Coins());
        // An error is expected only when there is a service that does not know the name; with no
        // service at all the controller must go quietly.
        if (hasFreezer) _game.Expect("shells");
        var controller = Add("shells");
        var owner = controller.Object;
        _game.Step();
        // Only the component is removed; the object that carried it must stay active.
        Assert.Equal((true, true), (controller.IsDestroyed, owner.Active));
    }

    ResourceOnOffController Add(string resource)
    {
        var controller = new ResourceOnOffController { resourceName = resource };
        // The controller's own object is in the "on" set, which is what lets it switch itself off.
        var some = new SceneObject("Some") { controller };
        controller.OnOffObjects = new() { onObjects = [some], offObjects = [_none] };
        _game.Add(new SceneObject("Looks") { some, _none });
        return controller;
    }

    /// <summary>One resource that is its own freezer, and never freezes.</summary>
    sealed class Coins : IResourceRepresentation, IUIFreezeResourceController
    {
        public event Action<long>? OnValueChanged;

        /// <summary>
        /// Nothing here ever raises this event, so subscribers are accepted and not stored.
        /// </summary>
        public event Action? FreezeStatusChanged { add { } remove { } }

        public string Name => "coins";
        public long Value { get; private set; }
        public int TimerValue => 0;
        public bool IsResourceFull => false;
        public bool IsInfinited => false;
        public bool IsFreezed => false;

        public void Add(long amount)
        {
            Value += amount;
            // Listeners are passed the amount from before the change: adding 5 to 0 sends 0, while
            // Value already reads 5.
            OnValueChanged?.Invoke(Value - amount);
        }

        /// <summary>
        /// Null for an unknown name is what leads the controller to its error.
        /// </summary>
        public ResourceObserver? GetRepresentation(string resourceName) => resourceName == Name ? new(this) : null;

        public void Freeze() { }
        public void Unfreeze() { }
        public void FreezeAll() { }
        public void UnfreezeAll() { }
        public void Freeze(string resourceName) { }
        public void Freeze(IEnumerable<string> resourceNames) { }
        public void Unfreeze(string resourceName) { }
        public void Unfreeze(IEnumerable<string> resourceNames) { }
        public void UnfreezeExept(IReadOnlySet<string> keepFreezed) { }
        public void RegisterRepresentation(IResourceRepresentation resource) { }
    }
}
