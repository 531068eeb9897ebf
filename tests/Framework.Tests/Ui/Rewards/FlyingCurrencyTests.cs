/*
 * Checks how currency pieces fly to counters on a canvas, and how a resource stays frozen until
 * they land. Enter puts a Purse on the canvas under a key. The flying system calls the Purse's
 * SetParameters, which notes the timing and reports the wait back, and its MakeVibration, which
 * counts a landing. Tests start a flight or a hold, move time on with Game.Play, and compare
 * landings and frozen state.
 */
using System.Numerics;

namespace Spindrift.Tests;

public sealed class FlyingCurrencyTests : RewardTest
{
    static IVFXSystem Flying => Resolver.Need<IVFXSystem>();

    /// <summary>
    /// Pieces land at flight + n * step, here 0.6, 0.7 and 0.8 seconds. The checks at 0.5, 0.65 and
    /// 0.95 therefore see 0, 1 and 3 landings. Time.Scale is 0, so the flight must run on unscaled
    /// time.
    /// </summary>
    [Fact]
    public void Each_piece_swells_its_own_counter_even_while_the_game_stands_still()
    {
        var (gems, coins) = (Enter(Currency.Gems), Enter(Currency.Coins));
        Time.Scale = 0;
        Flying.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, "GEM", new(200, 300), count: 3, flight: 0.6f, step: 0.1f);
        // The hold is the flight time, and the count time is 3 pieces * 0.1.
        Assert.Equal("hold 0.6 count 0.3", gems.Told);
        Game.Play(0.5f);
        Assert.Equal(0, gems.Arrived);
        Game.Play(0.15f);
        Assert.Equal(1, gems.Arrived);
        Game.Play(0.3f);
        Assert.Equal((3, "hold 0 count 2"), (gems.Arrived, gems.Told));
        Assert.Equal(("", 0), (coins.Told, coins.Arrived));
    }

    /// <summary>
    /// A flight freezes its resource only if a counter for it exists. Destroying that counter ends
    /// the freeze as well, with no landing.
    /// </summary>
    [Fact]
    public void A_counter_that_goes_away_takes_its_flight_with_it_and_one_that_is_missing_gets_none()
    {
        var gold = Enter("gold");
        Flying.PlayFromScreenPosition(VFXSystemSpaceMode.WORLD, "gold", default, count: 5, flight: 1, step: 0.05f);
        Flying.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, "gems", default, count: 5, flight: 1, step: 0.05f);
        Assert.Equal((true, false), (IsFrozen("gold"), IsFrozen("gems")));
        gold.Object.Destroy();
        Game.Play(1.1f);
        Assert.Equal((0, false), (gold.Arrived, IsFrozen("gold")));
    }

    /// <summary>
    /// Landings fall at 1.0, 1.1, 1.2, 1.3 and 1.4. The front counter, entered last, gets the two
    /// before 1.15, and the other three must find a new target in mid-flight.
    /// </summary>
    [Fact]
    public void What_flies_to_a_counter_of_a_window_that_closes_flies_on_to_the_one_behind_it()
    {
        var (behind, front) = (Enter("gold"), Enter("gold"));
        Flying.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, "gold", default, count: 5, flight: 1, step: 0.1f);
        Game.Play(1.15f);
        front.Object.Destroy();
        Game.Play(0.3f);
        Assert.Equal((2, 3), (front.Arrived, behind.Arrived));
    }

    /// <summary>
    /// Holds need no counter: an arrival timing of 0 ends one at once, the other runs out after 4
    /// seconds.
    /// </summary>
    [Fact]
    public void A_hold_ends_by_its_time_or_when_it_is_taken_back()
    {
        Flying.HoldCollectable("gold", 4);
        Flying.HoldCollectable("gems", 4);
        Flying.NotifyCollectableArrivalTiming("gems", 0);
        Game.Play(3.9f);
        Assert.Equal((true, false), (IsFrozen("gold"), IsFrozen("gems")));
        Game.Play(0.2f);
        Assert.False(IsFrozen("gold"));
    }

    [Fact]
    public void The_end_of_a_flight_does_not_release_what_somebody_else_has_frozen_since_its_first_arrival()
    {
        Enter("gold");
        Flying.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, "gold", default, count: 5, flight: 0.5f, step: 0.1f);
        Game.Play(0.6f);
        Freezer.Freeze("gold");
        Game.Play(2);
        Assert.True(IsFrozen("gold"));
    }

    /// <summary>
    /// The text must stay at 0 until the first piece lands, even if the purse already holds 500.
    /// The button is destroyed early to show that the flight doesn't depend on its source.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_goods_of_a_product_are_counted_when_they_arrive_whether_they_were_credited_before_or_after(bool isCreditedFirst)
    {
        var (gold, button) = (Pill("gold"), Add(new SceneObject("Button", Box.Of(100, 100))));
        Game.Step();
        if (isCreditedFirst) Credit("gold", 500);
        var landing = Run(Await(Goods.Fly(button, Home.Models.Named<ProductModel>("pouch")!)));
        if (!isCreditedFirst) Credit("gold", 500);
        button.Destroy();
        Game.Play(0.95f);
        Assert.Equal(("0", 1), (gold.Text, gold.Object.Scale.X));
        Game.Play(0.4f);
        Assert.InRange(int.Parse(gold.Text), 100, 400);
        Assert.True(gold.Object.Scale.X > 1 && !landing.IsDone);
        Game.Play(0.6f);
        Assert.Equal(("500", 1, true), (gold.Text, gold.Object.Scale.X, landing.IsDone));

        // Wraps the wait in a coroutine, so that Run returns a Routine whose IsDone can be
        // checked.
        static IEnumerator Await(Wait wait)
        {
            yield return wait;
        }
    }

    /// <summary>
    /// Digits are dropped, not rounded: 12,399 gives 12.3k, not 12.4k.
    /// </summary>
    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(12_399, "12.3k")]
    [InlineData(456_999, "456k")]
    [InlineData(7_999_999, "7M")]
    public void Short_amounts_are_cut(long amount, string text) => Assert.Equal(text, DQFormat.CollectableFormat(amount));

    Purse Enter(string key) => Add(RewardTargets.Mark(new Purse(key).In(Box.Of(100, 100)), key)).Get<Purse>()!;

    /// <summary>It reports its wait back, as counters may.</summary>
    sealed class Purse(string key) : Component, IFieldCounter
    {
        public string Key => key;

        public string Told { get; private set; } = "";

        public int Arrived { get; private set; }

        public Vector2 GetTargetPosition(string targetKey) => new(900, 1800);

        public void SetParameters(float newCooldown, float newChangeTimer)
        {
            Told = FormattableString.Invariant($"hold {newCooldown:0.##} count {newChangeTimer:0.##}");
            // A cooldown of 0 reported here also ends the hold.
            Flying.NotifyCollectableArrivalTiming(key, newCooldown);
        }

        public void MakeVibration(float power) => Arrived++;
    }
}
