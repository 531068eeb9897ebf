/*
 * Checks what the HUD shows during and after a run: card slots, ability chips, damage a second,
 * currency counters, flying cash, the results window and the speed control. Most tests set
 * workshop values or services on a HudPlay, start a run, act, and read the controls' texts and
 * active objects. The nested classes are small services that record calls or return plain values,
 * and are registered before the run that needs them. The last test measures that an idle HUD
 * allocates nothing.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class RunHudTests
{
    [Theory]
    [InlineData(2, 1, 0)]
    [InlineData(0, 0, 0)]
    [InlineData(3, 3, 2)]
    public void Cards_go_into_the_slots_of_their_kind(int ball, int trail, int boost)
    {
        using var game = new HudPlay { Slots = (ball, trail, boost) };
        game.Start();
        // Four cards meet a row of three places, so the fourth finds none. Places are filled even
        // where they are not shown, which is why the expected count is 3 for every case.
        for (var i = 0; i < 4; i++) game.Hud.AddCard(HudPlay.Card(UpgradeOfferCardSlot.BALL));
        // A card of kind NONE lands among the boosts.
        game.Hud.AddCard(HudPlay.Card(UpgradeOfferCardSlot.NONE));
        var views = game.Hud.m_gameSkinViewController!;
        Assert.Equal((ball, trail, boost), (Seen(views.m_gameBallSkins), Seen(views.m_gameTrailSkins), Seen(views.m_gameBoosts)));
        Assert.Equal((3, 0, 1), (Full(views.m_gameBallSkins), Full(views.m_gameTrailSkins), Full(views.m_gameBoosts)));

        // The reset empties the frames but leaves the slots themselves in sight.
        game.Hud.ResetSkinViewsForDuel();
        Assert.Equal((ball, 0), (Seen(views.m_gameBallSkins), Full(views.m_gameBallSkins)));

        static int Seen(GameSkinView[] row) => row.Count(view => view.Object.Active);
        static int Full(GameSkinView[] row) => row.Count(view => view.m_frame.IsFull);
    }

    [Fact]
    public void What_the_workshop_and_cards_give_is_in_the_stats_and_on_the_chips()
    {
        using var game = new HudPlay();
        game.Start();
        // A chip with nothing to tell is hidden.
        Assert.DoesNotContain(game.Hud.m_abilityPower.Concat(game.Hud.m_abilityIncome), chip => chip.Object.Active);
        Assert.Equal((0, 2, 7.5f), (GameManager.SCritChance, GameManager.SCritFactor, GameManager.SSpeed));

        game.World.SetFloat(WorkshopKeys.CritChance, 2.5f);
        // Speed is kept in tenths: 85 becomes 8.5.
        game.World.SetInt(WorkshopKeys.Speed, 85);
        game.World.SetInt(WorkshopKeys.StartCash, 200);
        game.World.SetInt(WorkshopKeys.CashPerRing, 12);
        game.Start();
        Assert.Equal(200, game.Cash);
        // Damage and critical factor grow by percent, 1 to 2 and 2 to 3, while the chance is
        // added: 2.5 + 10 = 12.5.
        game.Play.Ball.UpdatePlayerPowerBonus(damage: 100, critChance: 10, critFactor: 50);
        game.Play.Ball.UpdatePlayerIncomeBonus(hitCash: 0, cashByRing: 3, coinsByRing: 1);
        var chips = game.Hud.m_abilityPower.Concat(game.Hud.m_abilityIncome);
        // The cash for a ring is 12 from the workshop plus 3 from cards. The order is that of the
        // chips, those of power before those of income.
        Assert.Equal(["12.5%", "3×", "8.5", "200", "15", "1"], chips.Select(chip => chip.Text));
        Assert.Equal((2, "2"), (GameManager.SDamage, game.Damage.Value));
    }

    [Fact]
    public void Damage_a_second_counts_critical_hits_and_abilities()
    {
        using var game = new HudPlay { DamageLevel = 9 };
        // With this the counter's text is the bare number, without the words around it.
        game.World.Services.Register<ILocalization>(new Values());
        game.World.SetFloat(WorkshopKeys.CritChance, 50);
        game.Start();
        // Level 9 gives 10 damage. Half of the hits count double, which makes 15 on average, and
        // 35 stands for 2 1/3 such hits a second.
        Assert.Equal("35", DPSCalculateSystem.Instance!.m_counter.Text);
        DPSCalculateSystem.Instance.UpdateAbiliyiesDamage([4, 3.5f]);
        game.Hud.AddDamageBoost();
        // The boost adds ten levels, so damage is 20 and the hits give 70; the abilities add 4 +
        // 3.5 as they are, without critical hits.
        Assert.Equal("77.5", DPSCalculateSystem.Instance.m_counter.Text);
    }

    [Fact]
    public void A_counter_waits_for_what_flies_to_it()
    {
        using var game = new HudPlay();
        var counters = game.Play.Game.Game.Root.AllBelow<CurrencyCounter>(inactive: false);
        var keys = counters.Single(counter => counter.Key == Currency.Keys);
        game.World.SetCurrency(Currency.Keys, 3);
        game.Play.Game.Step(2);
        Assert.Equal(3, keys.m_pieces!.Count);

        // The next gain waits one second and then counts up for half a second.
        keys.SetParameters(1, 0.5f);
        game.Frozen[Currency.Keys] = 3;
        game.World.AddCurrency(Currency.Keys, 4, save: false);
        game.Play.Game.Play(0.9f);
        // After 0.9 seconds the gain is still held back, both by the wait and by the frozen
        // amount.
        Assert.Equal(3, keys.m_pieces.Count);
        game.Frozen.Clear();
        game.Play.Game.Play(0.25f);
        // 1.15 seconds after the gain the counter is on its way from 3 to 7, so neither end is
        // allowed.
        Assert.InRange(keys.m_pieces.Count, 4, 6);
        game.Play.Game.Play(0.5f);
        Assert.Equal(7, keys.m_pieces.Count);

        // The wait set above served one gain: this one shows within two steps. Twelve are too many
        // for single pieces, so the counter changes to a number.
        game.World.AddCurrency(Currency.Keys, 5, save: false);
        game.Play.Game.Step(2);
        Assert.Equal(("12", false), (keys.m_counter.Text, keys.m_pieces.Object.Active));
    }

    [Fact]
    public void Earned_cash_flies_together_once_a_second()
    {
        using var game = new HudPlay { IncomeLevel = 4 };
        var flights = new Flights();
        game.World.Services.Register<IVFXSystem>(flights);
        game.World.Services.Register<IActiveRingLevelOwnerProvider>(new Campaign());
        game.World.AddCurrency(Currency.Cash, 50, save: false);
        game.Start();
        for (var hit = 0; hit < 4; hit++) game.Play.Hit();
        game.Play.Game.Play(1.1f);
        game.Play.Hit();
        // The first hit flies at once. The next three fall within the same second and are kept
        // until the fifth hit, which takes them along: 3 + 1 = 4.
        Assert.Equal(["SOF1 x1", "SOF1 x4"], flights.Seen);
    }

    /// <summary>
    /// Up to three cards, each further one adds 190 to the height: 1006.2 + 2 * 190 = 1386.2. From
    /// four on the window is wider and its rows lower, and the fifth card adds 140.
    /// </summary>
    [Theory]
    [InlineData(0, 802, 843)]
    [InlineData(1, 802, 1006.2f)]
    [InlineData(3, 802, 1386.2f)]
    [InlineData(4, 990, 1103)]
    [InlineData(5, 990, 1243)]
    public void The_result_of_a_run_has_a_row_for_each_card(int cards, float width, float height)
    {
        using var game = new HudPlay();
        for (var i = 0; i < cards; i++) game.Cards.Add(HudPlay.Card(UpgradeOfferCardSlot.BALL, name: $"Saw {i}"));
        game.Play.Game.Add(new SceneObject("Canvas", Box.Fill()) { new Canvas(), HudScene.Results() });
        RunHud.Stats!.PrepareStats(3, 0.999f, 1);
        var stats = GameStats.Instance!;
        // Rounded to a tenth, as the height is a sum of floats.
        Assert.Equal((width, height), (stats.m_windowRect.Box!.Size.X, MathF.Round(stats.m_windowRect.Box.Size.Y, 1)));
        Assert.Equal(cards, stats.m_abilitiesStats.Count(row => row.Object.Active));
    }

    [Fact]
    public void The_game_goes_slower_and_faster_in_steps_and_every_run_begins_without_the_control()
    {
        using var game = new HudPlay();
        var control = game.Hud.m_gameSkinViewController!.m_gameSpeed!;
        // Steps of a half between 0 and 1.5; a press at either end changes nothing. The second row
        // goes on from the 0 that the first one reached.
        Assert.Equal([0.5f, 0, 0], Enumerable.Range(0, 3).Select(_ => Press(control.m_buttonMinus)));
        Assert.Equal([0.5f, 1, 1.5f, 1.5f], Enumerable.Range(0, 4).Select(_ => Press(control.m_buttonPlus)));
        game.World.CallMenuEvent(BehaviourEvents.EndLevel);
        // The end of a level takes the control's setting back, so the menus do not run at 1.5.
        Assert.Equal(1, game.Speed);
        game.Start();
        Assert.False(control.Object.Active);

        float Press(Button button)
        {
            button.Click();
            return game.Speed;
        }
    }

    [Fact]
    public void A_frame_without_news_makes_no_garbage()
    {
        using var game = new HudPlay { Slots = (3, 3, 2) };
        game.Start();
        game.Hud.AddCard(HudPlay.Card(UpgradeOfferCardSlot.BALL));
        // The purchase starts animations and changes texts. Three seconds let them finish, so that
        // the measured steps have nothing new to show.
        game.Damage.Click();
        game.Play.Game.Play(3);
        Assert.Equal(0, Garbage.Of(() => game.Play.Game.Step(100)));
    }

    sealed class Campaign : IActiveRingLevelOwnerProvider
    {
        /// <summary>
        /// Asked anew on each call, so it follows the level manager of the current game.
        /// </summary>
        public IRingLevelOwner? Current => LevelManager.Instance;
    }

    sealed class Flights : IVFXSystem
    {
        public List<string> Seen { get; } = [];

        public Vector2 ConvertCoordinatesWorldToScreenPoint(Vector3 world) => default;

        /// <summary>
        /// Notes the key and the count and leaves out places and times, so the expected texts do
        /// not depend on the layout.
        /// </summary>
        public void PlayFromScreenPosition(
            VFXSystemSpaceMode space, string key, Vector2 start, int count, float flight, float step) => Seen.Add($"{key} x{count}");

        public void SetGameCamera(Camera camera) { }

        public void NotifyCollectableArrivalTiming(string key, float seconds) { }

        public void HoldCollectable(string key, float longest) { }
    }

    /// <summary>Every text is its first value.</summary>
    sealed class Values : ILocalization
    {
        public event Action LanguageChanged { add { } remove { } }

        public string? Get(string key) => null;

        /// <summary>
        /// Needs at least one argument and throws without any.
        /// </summary>
        public string Format(string key, params object[] args) => $"{args[0]}";
    }
}
