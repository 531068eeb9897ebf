using Spindrift.Dormant;

namespace Spindrift.Tests;

public class AssetTests
{
    [Fact]
    public void Resources_are_found_by_name_and_type()
    {
        using var game = TestGame.Start();
        var tuning = new Tuning { Name = "Tuning", steps = [1, 2] };
        Resources.Register("Tuning", tuning);
        Resources.Register("Tuning", "a text of that name");
        Resources.Register("Popup", () => new SceneObject("Popup"));

        Assert.Same(tuning, Resources.Load<SettingsAsset>("Tuning"));
        Assert.Equal("a text of that name", Resources.Load<string>("Tuning"));
        Assert.Null(Resources.Load<SceneObject>("Tuning"));
        Assert.Null(Resources.Load<string>("Nothing"));
        Assert.NotSame(Resources.Load<SceneObject>("Popup"), Resources.Load<SceneObject>("Popup"));

        var copy = tuning.Copy();
        copy.steps.Add(3);
        tuning.Destroy();
        game.Step();
        Assert.Equal((2, 3, "Tuning"), (tuning.steps.Count, copy.steps.Count, copy.Name));
        Assert.Null(Resources.Load<Tuning>("Tuning"));
    }

    [Fact]
    public void A_resource_is_made_once_also_on_a_worker_and_a_failure_ends_the_wait()
    {
        using var game = TestGame.Start();
        game.Expect("on purpose");
        var made = 0;
        Resources.Register("Slow", () => new Tuning { Name = $"{++made}" });
        Resources.Register<Tuning>("Broken", () => throw new InvalidOperationException("on purpose"));
        var slow = Resources.LoadLater<Tuning>("Slow");
        var broken = Resources.LoadLater<Tuning>("Broken");
        var absent = Resources.LoadLater<Tuning>("Absent");
        Assert.Equal((false, true), (slow.IsDone, absent.IsDone));
        game.Finish();
        Assert.Same(slow.Asset, Resources.Load<Tuning>("Slow"));
        Assert.Equal((1, true, null), (made, broken.IsDone, broken.Asset));
    }

    [Theory]
    [InlineData("Spindrift.Tests.AssetTests+Tuning", typeof(Tuning))]
    [InlineData("Old.Names.Tuning", typeof(Tuning))]
    [InlineData("Old.Names.Tuning, Some.Module, Version=1.0.0.0", typeof(Tuning))]
    [InlineData("System.Int32", typeof(int))]
    [InlineData("Tuning", null)]
    public void Types_are_found_by_every_name_that_data_may_hold(string name, Type? type) => Assert.Equal(type, Types.Find(name));

    [Fact]
    public void Types_know_their_stored_name_and_their_heirs()
    {
        Assert.Equal(("Old.Names.Tuning", "Spindrift.Tests.AssetTests"), (Types.NameOf(typeof(Tuning)), Types.NameOf(typeof(AssetTests))));
        Assert.Contains(typeof(Tuning), Types.DerivedFrom(typeof(EngineObject)));
        Assert.DoesNotContain(typeof(Tuning), Types.DerivedFrom(typeof(Tuning)));
    }

    [StoredName("Old.Names.Tuning")]
    sealed class Tuning : SettingsAsset
    {
        public List<int> steps = [];
    }
}
