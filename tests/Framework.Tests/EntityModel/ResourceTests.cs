using static Spindrift.Tests.Household;

namespace Spindrift.Tests;

public class ResourceTests
{
    [Theory]
    [InlineData(SyncStrategy.Delta, 150, false, 100)]
    [InlineData(SyncStrategy.Delta, 150, true, 150)]
    [InlineData(SyncStrategy.Max, 30, false, 50)]
    [InlineData(SyncStrategy.Max, 150, false, 100)]
    [InlineData(SyncStrategy.LastChange, -5, false, -5)]
    public void A_field_takes_a_number_by_its_rule(SyncStrategy strategy, long given, bool isFromServer, long held)
    {
        var field = new GEUDFieldNumeric("n", 50, strategy, 0, 100);
        Assert.Equal(held != given, field.UpdateValue(given, isFromServer, force: false));
        Assert.Equal((held, true), (field.Value, field.IsChanged));
    }

    [Theory]
    [InlineData("gold", 30, -50, 0, "gold count -30")]
    [InlineData("gold", 990, 50, 1000, "gold count +50", "gold count -40")]
    [InlineData("gems", 10, long.MaxValue, long.MaxValue, "gems count +9223372036854775797")]
    public void A_count_stays_within_its_limits_and_the_log_says_what_happened(
        string resource, long owned, long delta, long left, params string[] logged)
    {
        using var home = new Household();
        home.Purse.SetResourceValue(resource, owned);
        home.Logged.Clear();
        Assert.True(home.Purse.IncreaseResourceValue(resource, delta));
        Assert.Equal(left, home[resource].Value);
        Assert.Equal(logged, home.Logged);
    }

    [Fact]
    public void Two_amounts_of_one_currency_are_one_price()
    {
        using var home = new Household();
        home.Purse.SetResourceValue("gold", 50);
        Assert.True(home.Player.checkUDModificationsApplaying([Add("gold", -30), Add("life", -5), Add("gold", -20)]));
        Assert.False(home.Player.checkUDModificationsApplaying([Add("gold", -30), Add("life", -5), Add("gold", -21)]));
        Assert.False(home.Player.checkUDModificationApplaying(Add("silver", 1)));
    }

    [Fact]
    public void Neither_a_bad_modification_nor_a_listener_that_throws_stops_the_list()
    {
        using var home = new Household();
        home.Game.Expect("Unable to cast", times: 1);
        home.Game.Expect("broken counter", times: 1);
        home["gold"].ValueChangedEvent += (before, _) => throw new InvalidOperationException($"broken counter at {before}");
        var text = UDModification.createStringUDModification(typeof(ResourceModel), null, "gold", "count", "many");
        home.Player.applayUDModifications([text, Add("silver", 1), Add("gold", 2), Add("gems", 3)]);
        Assert.Equal(["gold count +2", "gems count +3"], home.Logged);
    }

    [Fact]
    public void A_preprocessor_takes_modifications_out_of_a_copy_of_the_list()
    {
        using var home = new Household();
        home.Player.AddPreprocessor(new Swallows("gold"));
        List<UDModification> reward = [Add("gold", 2), Add("gems", 3)];
        home.Player.applayUDModifications(reward);
        Assert.Equal((0, 3, 2), (home["gold"].Value, home["gems"].Value, reward.Count));
    }

    [Fact]
    public void A_list_inside_another_does_not_have_the_outer_one_cut_halfway()
    {
        using var home = new Household();
        home["gems"].ValueChangedEvent += (_, _) => home.Purse.IncreaseResourceValue("tokens");
        home.Player.applayUDModifications([Add("gold", 1200), Add("gems", 1), Add("gold", -300), Add("life", -9)]);
        Assert.Equal((900, 1), (home["gold"].Value, home["tokens"].Value));
        Assert.Contains("life count -5", home.Logged);
    }

    [Fact]
    public void Spending_takes_from_the_bonus_resources_in_turn()
    {
        using var home = new Household();
        home.Models.SetResourceNamesToBonusResourceNames(new() { ["gold"] = ["tokens", "silver", "gems"] });
        home.Models.LinkModels();
        home.Player.applayUDModifications([Add("gold", 20), Add("tokens", 3), Add("gems", 10)]);
        home.Purse.IncreaseResourceValue("gold", -5);
        Assert.Equal((15, 0, 8), (home["gold"].Value, home["tokens"].Value, home["gems"].Value));
    }

    [Fact]
    public void A_stock_refills_from_when_it_was_first_spent_also_while_the_game_is_closed()
    {
        var files = new MemoryStorage();
        using (var home = new Household(files))
        {
            Assert.Equal(5, home["life"].Value);
            home.Wait(1234);
            home.Purse.IncreaseResourceValue("life", -4);
            home.Wait(599);
            Assert.Equal((1, 1), (home["life"].Value, home.Purse.GetTimer("life")!.TimeToRestore.TotalSeconds));
            var steps = new List<long>();
            home.Purse.UpdateResourceTimers();
            home.Purse.GetTimer("life")!.AfterRegenerationEvent += steps.Add;
            home.Wait(1);
            Assert.Equal([1], steps);
        }
        using var later = new Household(files, now: Morning + 1234 + 1900);
        Assert.Equal((4, 500), (later["life"].Value, later["life"].TimeToRestore));
        later.Wait(100_000);
        Assert.Equal(5, later["life"].Value);
        Assert.False(later.Purse.GetTimer("life")!.IsActive);
    }

    [Fact]
    public void A_life_that_a_price_takes_comes_back_a_whole_period_later()
    {
        using var home = new Household();
        home.Wait(5000);
        home.Player.applayUDModifications([Add("gold", 1), Add("life", -1)]);
        Assert.Equal((4, 600), (home["life"].Value, home["life"].TimeToRestore));
        home.Wait(100);
        home.Player.applayUDModifications([Add("life", -1)]);
        Assert.Equal((3, 500), (home["life"].Value, home["life"].TimeToRestore));
    }

    [Fact]
    public void A_timer_that_was_replaced_hears_nothing_more()
    {
        using var home = new Household();
        var old = home.Purse.GetTimer("life")!;
        home.Purse.UpdateResourceTimers();
        home.Purse.IncreaseResourceValue("life", -1);
        Assert.Equal((false, true), (old.IsActive, home.Purse.GetTimer("life")!.IsActive));
    }

    [Fact]
    public void A_clock_that_was_set_forward_and_back_does_not_stop_the_refilling()
    {
        var files = new MemoryStorage();
        using (var ahead = new Household(files, now: Morning + 1_000_000))
        {
            ahead.Wait(5);
            ahead.Purse.IncreaseResourceValue("life", -2);
        }
        using var home = new Household(files);
        Assert.Equal(Morning, home["life"].LastChangeValueTime);
        home.Wait(600);
        Assert.Equal(4, home["life"].Value);
    }

    [Fact]
    public void A_clock_that_is_set_back_in_an_open_game_does_not_stop_the_refilling()
    {
        using var home = new Household();
        home.Purse.IncreaseResourceValue("life", -2);
        home.Wait(300);
        home.Wait(-100_000);
        home.Wait(600);
        Assert.Equal(4, home["life"].Value);
    }

    [Fact]
    public void While_it_is_unlimited_nothing_is_spent_and_nothing_cut()
    {
        using var home = new Household();
        home.Player.applayUDModifications(home["gold"].CreateModificationInfiniteFor(100));
        home.Player.applayUDModifications(home["gold"].CreateModificationInfiniteFor(3600));
        Assert.Equal($"gold infinite_until ={Morning + 3700}", home.Logged[^1]);
        Assert.True(home.Player.checkUDModificationApplaying(Add("gold", -1)));
        home.Player.applayUDModifications([Add("gold", 1500), Add("gold", -200)]);
        home.Wait(3699);
        Assert.Equal(1500, home["gold"].Value);
        home.Wait(1);
        Assert.Equal(1000, home["gold"].Value);

        home.Player.applayUDModifications(home["gold"].CreateModificationInfiniteFor(int.MaxValue));
        Assert.True(home["gold"].IsInfinited);
    }

    [Fact]
    public void Watching_the_resources_allocates_nothing()
    {
        using var home = new Household();
        home.Settle();
        home.Game.Play(3);
        Assert.Equal(0, Garbage.Of(() => home.Game.Play(3)));
    }

    sealed class Swallows(string name) : IApplyModificationsPreprocessor
    {
        public void Apply(List<UDModification> modifications) => modifications.RemoveAll(m => m.model_name_id == name);
    }
}
