using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public class ValueTests
{
    [Fact]
    public void A_value_tells_of_changes_with_the_one_before()
    {
        var told = new List<int>();
        var value = new IntValue(5);
        value.OnValueChanged += before => told.Add(before * 100 + value.Value);
        value.Value = 7;
        value.Value = 7;
        Assert.Equal([507], told);
    }

    [Fact]
    public void An_observer_passes_on_what_its_resource_tells()
    {
        var coins = new Coins();
        var observer = new ResourceObserver(coins);
        coins.Tell(3);
        var told = new List<long>();
        observer.OnValueChanged += told.Add;
        observer.OnFreezeStatusChanged += () => told.Add(-1);
        coins.Tell(4);
        coins.Freeze();
        Assert.Equal([4, -1], told);
        Assert.Equal((9, true), (observer.Value, observer.IsFreezed));
    }

    [Fact]
    public void Clean_up_runs_once()
    {
        var owner = new Owner();
        owner.Dispose();
        owner.Dispose();
        Assert.Equal("managed unmanaged ", owner.Done);
        Assert.Equal("PathAndBundleNamePair: A (b:p/A)", new PathAndBundleNamePair("A", "p/A", "b").ToString());
    }

    sealed class Owner : BaseDisposable
    {
        public string Done = "";

        protected override void CleanUpManaged() => Done += "managed ";

        protected override void CleanUpUnmanaged() => Done += "unmanaged ";
    }

    sealed class Coins : IResourceRepresentation
    {
        public event Action<long>? OnValueChanged;

        public event Action? FreezeStatusChanged;

        public string Name => "coins";

        public long Value => 9;

        public int TimerValue => 0;

        public bool IsResourceFull => false;

        public bool IsInfinited => false;

        public bool IsFreezed { get; private set; }

        public void Tell(long before) => OnValueChanged?.Invoke(before);

        public void Freeze()
        {
            IsFreezed = true;
            FreezeStatusChanged?.Invoke();
        }

        public void Unfreeze() => IsFreezed = false;
    }
}
