using System.Numerics;
using Spindrift.Ads;
using Spindrift.Dormant;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Tools;
using static Spindrift.Tests.Delver;
using Shows = Spindrift.Modes.DungeonMapWindow.Screen;

namespace Spindrift.Tests;

/// <summary>The dungeon map with its real levels and screens.</summary>
public sealed class DungeonMapPlayTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_presses_only_what_is_lit_comes_to_the_chest_and_back_to_the_gate(bool isGuided)
    {
        string[] liked =
            ["TutorialIntro", "First", "OpenChest", "DungeonButton", "PriceButton", "AdButton", "SkipButton", "StartStage", "Hex_"];
        using var player = new Delver(isGuided: isGuided);
        var (copies, hints) = (Copies, new HashSet<TutorialIntro>());
        DungeonMapWindow.Show();
        player.Until(() => player.Tap("StartButton"));
        player.Until(() =>
        {
            for (var i = 0; i < 5; i++) player.Step();
            hints.UnionWith(Find.All<TutorialIntro>());
            if (LevelManager.Instance is { IsActive: true } level)
            {
                Assert.All(State.perks, perk => Assert.Equal(perk.upgradeBase, level.GetGrantedCardData(perk.cardId)!.cardUpgradeBase));
                Assert.Equal(State.perks.Count, Find.All<GameSkinView>().Count(static s => s is { IsOn: true, m_frame.IsFull: true }));
                var slots = State.ballSlots + State.trailSlots + State.boostSlots;
                Assert.Equal(slots, Find.All<GameSkinView>().Count(static s => s.IsOn));
                Assert.False(ExperianceController.Instance!.AcceptsExperiance());
                level.AddExpEarned(60);
                BreakRings();
            }
            else if (Map.LastRun != null && IsInLobby) return true;
            else
            {
                // Whoever leaves a shop before its cards are dealt buys nothing there, and may never own an upgrade.
                if (Showing == Shows.Shop) player.Game.Play(1);
                _ = liked.Any(player.Tap);
            }
            return false;
        });

        player.Until(static () => Showing == Shows.Main);
        var run = Map.LastRun!;
        Assert.Equal((true, isGuided, isGuided ? 3 : 0), (run.IsWon, run.State.tutorial, hints.Count));
        Assert.Contains(run.State.perks, static perk => perk.rank > 1);
        Assert.Equal(copies + Map.LastGrant!.Prizes.Total(PrizeType.CARD), Copies);
        Assert.Equal(isGuided ? ("Common", 1, 0) : ("Epic", 0, 2), (Map.LastGrant.Chest, Map.Tickets.FreeLeft, run.State.adManaViews));
        Assert.False(Map.NeedsTutorial);
    }

    [Fact]
    public void The_shop_shows_the_values_that_an_upgrade_then_brings()
    {
        const string Becomes = "›\u00A0</color><color=#39FF00>";
        using var player = new Delver();
        Assert.True(Map.StartAttempt());
        foreach (var id in RedWay.TakeWhile(static _ => !State.shop.offers.Exists(static offer => offer.upgrade)))
        {
            Clear(id, mana: 1000);
            for (var i = 0; i < State.shop.offers.Count; i++)
                if (!State.shop.offers[i].upgrade) Map.Buy(i);
        }
        DungeonMapWindow.Show();
        player.Until(static () => Eyes.Texts().Any(static text => text.Contains(Becomes, StringComparison.Ordinal)));
        var promised = Eyes.Texts().ToList();

        var index = State.shop.offers.FindIndex(static offer => offer.upgrade);
        Assert.True(Map.Buy(index));
        player.Step();
        var (offer, perk) = (State.shop.offers[index], State.FindPerk(State.shop.offers[index].cardId)!);
        foreach (var raised in offer.upgradeIndices)
        {
            var value = $"{Becomes}{CardFigures.Text(CardsPerkCatalog.BuildCard(perk)!, offer.upgradeIsBase, raised)}<";
            Assert.Contains(promised, text => text.Contains(value, StringComparison.Ordinal));
            Assert.Contains(Eyes.Texts(), text => text.Contains(value, StringComparison.Ordinal));
        }
    }

    [Fact]
    public void The_shop_shows_the_mana_that_an_ad_has_brought()
    {
        using var player = new Delver();
        Assert.True(Map.StartAttempt());
        Clear("start", mana: 7);
        DungeonMapWindow.Show();
        player.Until(() => player.Tap("AdButton"));
        player.Game.Play(1);
        Assert.True(State.mana > 7);
        Assert.Equal([$"{State.mana}"], LobbyShop.Words(Find.Named("Mana")!));
    }

    [Fact]
    public void The_paths_that_lead_on_reach_the_middles_of_their_hexes()
    {
        using var player = new Delver();
        Assert.True(Map.StartAttempt());
        Clear("start");
        Clear("1B");
        Map.CloseShop();
        DungeonMapWindow.Open(Shows.Map, inGame: false);
        player.Until(static () => Showing == Shows.Map);
        player.Game.Play(1);
        var lit = player.Game.Draw().Vertices.ToArray().Where(static vertex => vertex.Color == Ink.Pack(Palette.Lamp)).ToList();
        foreach (var hex in (string[])["Hex_1A", "Hex_2C"])
        {
            var middle = Find.Named(hex)!.Box!.OnScreen.Centre;
            Assert.True(lit.Exists(vertex => Vector2.Distance(vertex.Place, middle) < 10 * Screen.Scale), hex);
        }
    }

    [Fact]
    public void A_lost_stage_ends_the_run_and_the_menu_button_leads_to_a_calm_lobby()
    {
        using var player = new Delver();
        player.Enter();
        LevelManager.Instance!.ExitLevelFromMenu();
        player.Until(static () => Showing == Shows.Defeat);
        player.Until(static () => Eyes.Texts().Contains(Loc.Get("dngm_loss_exit")));
        player.Until(() => player.Tap("MenuButton"));
        player.Until(static () => IsInLobby);
        Assert.Equal((false, false, null), (Map.HasRun, Map.ReturnToWindowPending, Map.LastGrant));
    }

    [Fact]
    public void A_guided_stage_is_tried_again_however_its_question_is_closed()
    {
        using var player = new Delver(isGuided: true);
        player.Enter();
        LevelManager.Instance!.DestroyPlayer("crush");
        player.Until(static () => Eyes.Texts().Contains(Loc.Get("dngm_tut_retry_body")));
        ((ReviveWindow)OpenPopups.Current.TopWindow!).PressGiveUp();
        player.Until(static () => OpenPopups.Current.TopWindow is DungeonChoicePopup);
        new Hand(player.Step).Press(Key.Escape);
        player.Until(static () => LevelManager.Instance is { IsActive: true });
        Assert.Equal("start", State.battleNode);
    }

    [Fact]
    public void A_stage_pays_no_coins_and_offers_no_double_ones()
    {
        using var player = new Delver();
        player.Enter();
        var bubble = RewardedManager.Instance!.m_rewardOffersCoin!;
        bubble.ShowOffer(0);
        player.Step();
        Assert.True(bubble is { IsVisible: true, IsPaused: true });
        Assert.Empty(bubble.Object.AllBelow<Label>(inactive: false));
    }

    [Fact]
    public void A_run_that_is_left_between_stages_goes_on_from_the_lobby_with_its_perks()
    {
        using var player = new Delver();
        player.Enter();
        LevelManager.Instance!.AddExpEarned(100);
        BreakRings();
        player.Until(() => player.Tap("PriceButton"));
        new Hand(player.Step).Press(Key.Escape);
        player.Until(static () => IsInLobby && Showing == Shows.Main);
        foreach (var name in (string[])["StartButton", "Hex_1B", "StartStage"]) player.Until(() => player.Tap(name));
        player.Until(static () => LevelManager.Instance is { IsActive: true });
        Assert.Equal(8, LevelManager.Instance.Rings.Length);
        Assert.True(LevelManager.Instance.HasCardAbility(Assert.Single(State.perks).cardId));
    }

    [Fact]
    public void A_launch_that_fails_keeps_the_run_and_brings_the_window_back()
    {
        using var player = new Delver();
        Assert.True(Map.StartAttempt() && Map.LaunchSelected());
        DungeonManager.ConsumePendingLaunch();
        player.Until(static () => IsInLobby && Showing == Shows.Main);
        Assert.Equal("start", State.selected);
    }

    [Fact]
    public void Cards_can_be_offered_after_a_cleared_stage()
    {
        using var player = new Delver();
        player.Enter();
        BreakRings();
        player.Until(static () => LevelManager.Instance!.IsRunFinished);
        Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(BehaviourWindows.CardOffers);
        player.Until(static () => Find.All<UpgradeOfferCard>().Exists(static card => card.CanBePressed));
    }

    [Fact]
    public void A_question_that_is_replaced_is_dismissed_and_one_that_is_answered_is_not()
    {
        using var player = new Delver();
        List<string> told = [];
        foreach (var name in (string[])["a", "b"])
            DungeonChoicePopup.Show(name, "", "1", () => told.Add(name + 1), "2", () => told.Add(name + 2), () => told.Add(name + 0));
        player.Until(() => player.Tap("Second"));
        player.Game.Play(1);
        Assert.Equal(["a0", "b2"], told.Order());
    }
}
