/*
 * Sends flying pieces to two counters and records what the counters are told. Purse stands in as
 * the counter: SetParameters keeps the latest timing as text, and MakeVibration counts arrivals.
 * Both purses sit on one scene object.
 */
using System.Numerics;

namespace Spindrift.Tests;

public sealed class FlyingCurrencyTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly FlyingCurrency _flying = FlyingCurrency.Create();
    readonly Purse _gems = new(Currency.Gems), _coins = new(Currency.Coins);

    public FlyingCurrencyTests()
    {
        _game.Add(new SceneObject("Counters", Box.Fill()) { _gems, _coins });
        _game.Step();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Each_piece_swells_its_own_counter_even_while_the_game_stands_still()
    {
        Time.Scale = 0;
        // Three pieces at 0.1 s intervals arrive at 0.6, 0.7 and 0.8 s, so the counter holds for
        // 0.6 and counts for 3 * 0.1 = 0.3. The checks fall at 0.5, 0.65 and 0.95 s.
        _flying.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, "GEM", new(200, 300), count: 3, flight: 0.6f, step: 0.1f);
        Assert.Equal("hold 0.6 count 0.3", _gems.Told);
        _game.Play(0.5f);
        Assert.Equal(0, _gems.Arrived);
        _game.Play(0.15f);
        Assert.Equal(1, _gems.Arrived);
        _game.Play(0.3f);
        Assert.Equal(3, _gems.Arrived);
        _game.Play(1);
        Assert.Equal("hold 0 count 2", _gems.Told);
        Assert.Equal(("", 0), (_coins.Told, _coins.Arrived));
    }

    [Fact]
    public void A_counter_that_goes_away_takes_its_flight_with_it_and_one_that_is_missing_gets_none()
    {
        _flying.PlayFromScreenPosition(VFXSystemSpaceMode.WORLD, Currency.Coins, default, count: 5, flight: 1, step: 0.05f);
        // No counter has this key, so the call must do nothing, and do so without a log line.
        _flying.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, Currency.Keys, default, count: 5, flight: 1, step: 0.05f);
        _coins.Object.Destroy();
        _game.Play(3);
        Assert.Equal(0, _coins.Arrived);
        Assert.Empty(_game.Log);
    }

    [Fact]
    public void A_counter_may_report_its_wait_back()
    {
        // From now on the purse calls back into the flying system from inside SetParameters, which
        // must not lead to an endless exchange between the two.
        _gems.Reports = _flying;
        _flying.HoldCollectable(Currency.Gems, 4);
        Assert.Equal("hold 4 count 2", _gems.Told);
        _flying.NotifyCollectableArrivalTiming(Currency.Gems, 0);
        Assert.Equal("hold 0 count 2", _gems.Told);
    }

    /// <summary>
    /// Digits are dropped, not rounded: 12,399 becomes 12.3k and 7,999,999 becomes 7M. Up to 9999
    /// the number stays as it is.
    /// </summary>
    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(12_399, "12.3k")]
    [InlineData(456_999, "456k")]
    [InlineData(7_999_999, "7M")]
    public void Short_amounts_are_cut(long amount, string text) => Assert.Equal(text, DQFormat.CollectableFormat(amount));

    sealed class Purse(string key) : Component, IFieldCounter
    {
        public string Key => key;

        public string Told { get; private set; } = "";

        public int Arrived { get; private set; }

        public IVFXSystem? Reports;

        public Vector2 GetTargetPosition(string targetKey) => new(900, 1800);

        public void SetParameters(float newCooldown, float newChangeTimer)
        {
            // The invariant culture keeps the decimal point the same on any machine, as the tests
            // compare this text.
            Told = FormattableString.Invariant($"hold {newCooldown:0.##} count {newChangeTimer:0.##}");
            Reports?.NotifyCollectableArrivalTiming(key, newCooldown);
        }

        public void MakeVibration(float power) => Arrived++;
    }
}
