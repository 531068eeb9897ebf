/*
 * Checks the upgrade buttons of the HUD, from the purchase of a level to what is shown and offered
 * around it. A test sets workshop levels and starts a run, because those levels are read at the
 * start, then sets the cash and clicks. Levels come from the workshop, from purchases with run
 * cash and from free boosts, and all count towards the same total. Texts on the buttons may lag
 * behind the stats, which change at once.
 */
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Tests;

public class UpgradeButtonTests
{
    [Fact]
    public void Buying_takes_run_cash_and_raises_the_stat_until_the_cash_is_gone()
    {
        using var game = new HudPlay { DamageLevel = 4 };
        game.Start();
        game.Cash = 35;
        Assert.Equal((5, "5", "10"), (GameManager.SDamage, game.Damage.Value, game.Damage.Price));

        game.Damage.Click();
        Assert.Equal((25, 6), (game.Cash, GameManager.SDamage));
        // Steps are counted from one above the level: 4 from the workshop and 1 bought give 6.
        Assert.Equal(("6", "20", 6), (game.Damage.Value, game.Damage.Price, game.Damage.Steps));
        game.Damage.Click();
        game.Damage.Click();
        // 35 - 10 - 20 leaves 5. The third click would cost 30 and changes nothing.
        Assert.Equal((5, 7, false), (game.Cash, GameManager.SDamage, game.Damage.CanPay));
        Assert.Equal((1, true), (GameManager.SIncomeCash, game.Income.Price == "10"));
        game.Cash = 30;
        // Cash that is set from outside reaches the button with the next step.
        game.Play.Game.Step();
        Assert.True(game.Damage.CanPay);
    }

    [Fact]
    public void Upgrades_are_sold_while_a_run_is_played_and_forgotten_in_the_next()
    {
        using var game = new HudPlay();
        game.Cash = 1000;
        // No run is being played yet, so the click takes no cash.
        game.Damage.Click();
        Assert.Equal(1000, game.Cash);
        game.Start();
        game.Damage.Click();
        Assert.Equal(1, game.Hud.GetDamageUpgradeLevel());

        game.Play.Run.StopLevelSilently();
        // There is plenty of cash left; the button is closed because the run has ended.
        Assert.False(game.Damage.CanPay);
        game.Start();
        Assert.Equal((0, "1"), (game.Hud.GetDamageUpgradeLevel(), game.Damage.Value));

        game.Damage.Click();
        game.World.SetCurrentGameStoryPoint(0);         // the first run of all goes on with what was bought
        game.Start();
        Assert.Equal(1, game.Hud.GetDamageUpgradeLevel());
    }

    /// <summary>
    /// Steps are (level + 1) % 10, so level 9 is already the first milestone and looks ahead to x3.
    /// With three milestones, level 28 is the last.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "x2")]
    [InlineData(8, 9, "x2")]
    [InlineData(9, 0, "x3")]
    [InlineData(28, 9, "x5")]
    public void Ten_levels_lead_to_a_milestone_and_the_last_one_is_the_end(int level, int steps, string factor)
    {
        using var game = new HudPlay(milestones: 3) { DamageLevel = level };
        game.Hud.DamageButton.m_milestonesFactors = [2, 3, 5];
        game.Start();
        Assert.Equal((steps, factor), (game.Damage.Steps, game.Damage.Factor));

        game.Cash = 10;
        game.Damage.Click();
        // At the last level the click is refused: the cash stays and the price reads max.
        // Elsewhere the first purchase costs 10 and the next 20.
        Assert.Equal(level == 28 ? 10 : 0, game.Cash);
        Assert.Equal(level == 28 ? "max" : "20", game.Damage.Price);
        // Only the click from 8 to 9 reaches a milestone, and so only there its factor is shown.
        Assert.Equal(level == 8 ? "x2" : "", game.Hud.DamageButton.m_milestoneText!.Text);
    }

    /// <summary>
    /// A boost gives ten levels up to level 29 and five from level 30. With 99 entries the last
    /// level is 98, so from 95 only three are left.
    /// </summary>
    [Theory]
    [InlineData(29, 39)]
    [InlineData(30, 35)]
    [InlineData(95, 98)]
    public void Free_levels_never_go_beyond_the_last(int from, int to)
    {
        // The three clicks below cost 10 + 20 + 30 = 60 and bring the level up to the one the case
        // names.
        using var game = new HudPlay(levels: 99) { DamageLevel = from - 3 };
        game.Start();
        game.Cash = 60;
        for (var i = 0; i < 3; i++) game.Damage.Click();
        game.Hud.AddDamageBoost();
        Assert.Equal((to, 0), (game.Hud.GetDamageUpgradeLevel(), game.Cash));
    }

    [Fact]
    public void The_counter_runs_up_and_waits_while_a_window_covers_it()
    {
        using var game = new HudPlay();
        game.Start();
        game.Hud.BeginUpgradeCounterDefer();
        game.Hud.AddDamageBoost();
        game.Hud.AddDamageBoost();
        game.Play.Game.Play(1);
        // Two boosts raise the damage by 20 at once; just the text on the button is held back.
        Assert.Equal(("1", 21), (game.Damage.Value, GameManager.SDamage));

        game.Hud.EndUpgradeCounterDeferAnimated();
        game.Play.Game.Play(0.25f);             // 20 steps take half a second
        // The text must be between its ends: it has left 1 and not yet reached 21.
        Assert.InRange(int.Parse(game.Damage.Value), 12, 20);
        game.Play.Game.Play(0.3f);
        Assert.Equal("21", game.Damage.Value);
    }

    [Fact]
    public void An_upgrade_that_is_not_open_yet_is_not_there()
    {
        // A level of -1 marks an upgrade as locked. It is read at the start of a run, so unlocking
        // it needs another Start.
        using var game = new HudPlay { IncomeLevel = -1 };
        game.Start();
        Assert.Equal((true, false), (game.Damage.Object.Active, game.Income.Object.Active));
        game.IncomeLevel = 0;
        game.Start();
        Assert.True(game.Income.Object.Active);
    }

    [Fact]
    public void The_details_of_an_upgrade_show_for_a_few_seconds()
    {
        using var game = new HudPlay();
        game.Start(Play.Ring());
        var details = game.Play.Game.Game.Root.GetBelow<ButtonUpgradeDetails>(inactive: false)!;
        details.ShowInfo(new(540, 960), 1, "12", "Damage");
        // While the first upgrade's details are in sight, a call for another one is ignored; an
        // update with the matching number still changes the value.
        details.ShowInfo(new(0, 0), 2, "99", "Income");
        details.TryUpdateInfo("13", 1);
        game.Play.Game.Play(3);
        // The panel's centre stands 425 above the point it was called for in y, and the ignored
        // call has not moved it.
        Assert.Equal((1, 960 + 400 + 25), (details.m_canvasGroup.Alpha, details.Object.Box!.OnScreen.Centre.Y));
        Assert.EndsWith(" <color=#FFFFFF>13</color>", details.m_description.Text);
        game.Play.Game.Play(0.8f);
        Assert.Equal(0, details.m_canvasGroup.Alpha);
        // Once the panel has faded, another upgrade can have it.
        details.ShowInfo(new(0, 0), 2, "99", "Income");
        Assert.Contains("99", details.m_description.Text);
    }

    [Theory]
    [InlineData(false, Icons.Ad)]
    [InlineData(true, Icons.Vip)]
    public void Free_levels_are_offered_for_an_ad_when_the_ring_is_tight_and_cash_far_away(bool isVip, string icon)
    {
        using var game = new HudPlay { IsVip = isVip };
        game.Start(Play.Ring(scale: 3), Play.Ring(scale: 3.5f));
        Action? fail = null, watch = null;
        // Keeps both callbacks, so that the test can end the ad long after it was opened.
        game.Ad = (success, failure) => (watch, fail) = (success, failure);
        var offer = game.Hud.m_rewardedOfferAddLevels!.m_damageOffer;
        // A click that the cash cannot pay for is what brings the offer up, so each question sets
        // the cash and clicks.
        bool Asked(long cash)
        {
            game.Cash = cash;
            game.Damage.Click();
            return offer.Object.Active;
        }

        Assert.False(Asked(0));
        // Lets the time pass in which a run makes no offers yet; after it, ring and cash decide.
        game.Play.Game.Play(91);
        Assert.False(Asked(0));                 // the ring is wide
        // The innermost ring goes from 3 to 1.7, which is tight enough.
        game.Play.Run.GrowRing(-1.3f);
        Assert.False(Asked(7));                 // three hits bring it
        // The price is 10 and a hit earns 1, so 6 is four hits away, one more than the limit.
        Assert.True(Asked(6));
        Assert.Equal(icon, offer.Icon);

        offer.Click();
        fail!();
        // An ad that fails gives nothing and leaves the offer open for another try.
        Assert.Equal((0, true), (game.Hud.GetDamageUpgradeLevel(), offer.Interactable));
        offer.Click();
        game.Hud.AddDamageBoost(30);            // from here on an offer would be for fewer levels
        watch!();
        // From level 30 a new offer would give five levels. This one was made at level 0 and keeps
        // its ten: 30 + 10 = 40.
        Assert.Equal((40, false), (game.Hud.GetDamageUpgradeLevel(), offer.Object.Active));
        Assert.False(Asked(0));
    }
}
