/*
 * Checks the player's currencies and the upgrade tables by their numbers. The currency test
 * records every event of the economy as a line of text and compares the whole list, so a surplus
 * event fails it as well as a missing one. The upgrade tests build small tables by hand and put a
 * Mode into the global resolver, through which the configs learn of extra levels, cost factors and
 * smoothing.
 */
using Spindrift.Upgrades;

namespace Spindrift.Tests;

public class EconomyTests
{
    static readonly UpgradeDescription s_damage = RunUpgrades.Damage;

    [Fact]
    public void Currencies_tell_of_their_changes_and_never_fall_below_nothing()
    {
        using var game = TestGame.Start();
        game.Expect("GOLD");
        var economy = PlayerAlone.Load(game);
        var told = new List<string>();
        economy.OnCurrencyAddAction += (code, old, now) => told.Add($"+{code} {old} {now}");
        economy.OnCurrencySubtractAction += (code, old, now) => told.Add($"-{code} {old} {now}");
        economy.OnCurrencySetAction += (code, old, now) => told.Add($"={code} {old} {now}");

        // Adding 0 and setting 5 over 5 change nothing and are not told. Setting 2 over 5 is told
        // as a subtraction, whereas setting 4 over 0 is told as a set. Taking 8 from 3 gems stops
        // at 0, and the event carries that 0, not -5.
        economy.AddCurrency(Currency.Cash, 0, save: false);
        economy.AddCurrency(Currency.Cash, 5, save: false);
        economy.SetCurrency(Currency.Cash, 5);
        economy.SetCurrency(Currency.Cash, 2);
        economy.AddCurrency(Currency.Gems, 3, save: true);
        economy.SubtractCurrency(Currency.Gems, 8, save: true);
        economy.SetCurrency(Currency.Keys, 4);
        Assert.Equal(["+SOF1 0 5", "-SOF1 5 2", "+HAR1 0 3", "-HAR1 3 0", "=UNI1 0 4"], told);

        // An unknown code raises no exception: its balance stays 0 and the log gets the complaint
        // that was announced by Expect at the start.
        economy.AddCurrency("GOLD", 9, save: true);
        Assert.Equal(0, economy.GetCurrency("GOLD"));
        Assert.Equal("Can't find resource by the name GOLD", game.Log[^1].Text);
    }

    [Theory]
    [InlineData(-3, 1, 10)]
    [InlineData(1, 2, 20)]
    [InlineData(2, 6, 30)]
    [InlineData(3, 18, 45)]         // past the end everything grows as it did last
    [InlineData(9, 54, 67.5f)]      // up to the levels that the mode adds
    public void Upgrade_tables_go_on_past_their_end(int level, float value, float cost)
    {
        using var game = TestGame.Start();
        var services = new DIResolver();
        var mode = new Mode();
        services.Register<IUpgradeLevelsExtension>(mode);
        // The configs are never handed the mode; they find it through this resolver, so it must be
        // in place before they are asked.
        Resolver.D = services;
        var configs = new ObsidiaGlobalConfigsSettings();
        configs.Add(s_damage, new UpgradeTable([new([1], [10]), new([2], [20]), new([6], [30])]));

        // Three rows and two extra levels make five, so level 9 is read as level 4 and -3 as level
        // 0. Level 3 repeats the last growth: value 6 * 6 / 2 = 18 and cost 30 * 30 / 20 = 45.
        // Level 4 does so once more, giving 54 and 67.5.
        Assert.Equal(5, configs.GetUpgradesCount(s_damage));
        Assert.Equal(value, configs.GetUpgradeValues(s_damage, level)[0], 3);
        Assert.Equal(cost, configs.GetUpgradeCosts(s_damage, level)[0], 3);
        // The multiplier is changed after costs have been read, so this also shows that the
        // configs ask the mode again and keep no old cost.
        mode.CostMultiplier = 0.5f;
        Assert.Equal(cost / 2, configs.GetUpgradeCosts(s_damage, level)[0], 3);
    }

    [Fact]
    public void A_mode_may_smooth_the_steps_between_milestones()
    {
        using var game = TestGame.Start();
        var services = new DIResolver();
        services.Register<IUpgradeLevelsExtension>(new Mode { Smooths = true });
        Resolver.D = services;
        var configs = new ObsidiaGlobalConfigsSettings();
        configs.Add(s_damage, new UpgradeTable([.. new float[] { 1, 1.1f, 1.2f, 8, 8.1f, 9 }.Select(v => new UpgradeLevel([v], [1]))]));
        // Levels 0 and 3 keep their 1 and 8, and the two between are spread by an equal factor,
        // the cube root of 8, which gives 2 and 4 in place of 1.1 and 1.2. Rounding takes off the
        // error of the roots.
        Assert.Equal([1, 2, 4, 8], Enumerable.Range(0, 4).Select(i => MathF.Round(configs.GetUpgradeValues(s_damage, i)[0], 3)));
    }

    sealed class Mode : IUpgradeLevelsExtension
    {
        public bool Smooths;
        public float CostMultiplier = 1;

        public float ValueGrowthScale => 1;

        public int GetExtraLevels(UpgradeDescription upgrade) => 2;

        public float GetCostMultiplier(UpgradeDescription upgrade, int level) => CostMultiplier;

        public bool SmoothsMilestones(UpgradeDescription upgrade) => Smooths;
    }
}
