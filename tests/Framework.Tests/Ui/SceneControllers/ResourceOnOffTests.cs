/*
 * Checks a controller that shows one set of objects when a resource is there and another when it
 * isn't. Add places the controller inside the very object it switches, so it must keep listening
 * while its own object is inactive. AddFreezer registers the service through which it finds the
 * resource, and Coins is the observable amount behind it.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ResourceOnOffTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly SceneObject _none = new("None");
    readonly Coins _coins = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void It_follows_the_counter_even_while_it_has_switched_itself_off()
    {
        var freezer = AddFreezer();
        var some = Add("coins").Object;
        Assert.Equal((false, true), (some.ActiveSelf, _none.ActiveSelf));
        // Coins added during the freeze must not show until Unfreeze.
        freezer.Freeze("coins");
        _coins.Add(5);
        Assert.False(some.ActiveSelf);
        freezer.Unfreeze("coins");
        Assert.Equal((true, false), (some.ActiveSelf, _none.ActiveSelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void With_nothing_to_follow_it_removes_itself_and_a_wrong_name_is_an_error(bool hasFreezer)
    {
        if (hasFreezer) AddFreezer();
        // The unknown name is expected in the log only when a freezer exists; without one the
        // controller goes quietly.
        if (hasFreezer) _game.Expect("shells");
        var controller = Add("shells");
        // Taken before the step, because the controller is destroyed in it while its object must
        // stay active.
        var owner = controller.Object;
        _game.Step();
        Assert.Equal((true, true), (controller.IsDestroyed, owner.Active));
    }

    IUIFreezeResourceController AddFreezer() =>
        Services.Add<IUIFreezeResourceController>(new UIResourceFreezer([new ObservableResourceRepresentation("coins", _coins)]));

    ResourceOnOffController Add(string resource)
    {
        var controller = new ResourceOnOffController { resourceName = resource };
        var some = new SceneObject("Some") { controller };
        controller.OnOffObjects = new() { onObjects = [some], offObjects = [_none] };
        _game.Add(new SceneObject("Looks") { some, _none });
        return controller;
    }

    sealed class Coins : IValueObservable<int>
    {
        public event Action<int>? OnValueChanged;

        public int Value { get; private set; }

        public void Add(int amount)
        {
            Value += amount;
            // Listeners get the old amount and read the new one from Value.
            OnValueChanged?.Invoke(Value - amount);
        }
    }
}
