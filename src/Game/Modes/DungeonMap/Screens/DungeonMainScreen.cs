/*
 * Shows the entry screen and decides, from the current run, the tutorial and the tickets, what its
 * one large button says and does. Layout builds the objects once; Wake wires the button and has
 * Show run again whenever a followed source changes. A press resumes a run, begins an attempt,
 * opens the ticket shop or shows the rules first. Show and OnStartPressed go through these cases
 * in the same order, so a change to one needs the same change in the other.
 */
using System.Numerics;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>The first screen of the dungeon map: what to expect, the reward, and the price of an entry.</summary>
sealed class DungeonMainScreen(DungeonMapWindow window, DungeonMapManager manager) : DungeonScreen(window, manager)
{
    static readonly Vector2 s_boss = new(540, 540);

    readonly PushButton _start = new() { IsDisplay = true, TextSize = 96, Breathes = true };
    readonly Badge _notification = new();
    readonly Icon _chest = new();
    readonly Label _reward = Fonts.Body(42).Tells().Shrinks(28);
    readonly SceneObject _price = new Counter(Icons.TicketDungeon, "1").At(-24, -34);

    protected override bool ShowsField => false;

    DungeonMapTickets Tickets => Manager.Tickets;

    protected override SceneObject[] Layout()
    {
        _reward.Anchor = TextAnchor.Middle;
        return
        [
            BossLight(s_boss),
            Hex(DungeonHexView.Kind.White, new(190, 600), Icons.Star, "dngm_stage_easy"),
            Hex(DungeonHexView.Kind.Red, new(890, 600), Icons.TabCards, "dngm_stage_hard"),
            Boss(s_boss),
            .. Header(Window.Close),
            Wallet(),
            Fonts.BodyLight(40, Palette.Lamp).Tells(align: TextAlign.Centre).Shrinks(28).At(70, 820, 940, 160).Key("dngm_main_descr"),
            new PanelFace().At(60, 1010, 960, 400,
                new GlowFace { Color = Palette.SaffronLo.Fade(0.35f), Blur = 110 }.At(70, 90, 220, 220),
                _chest.At(50, 70, 260, 260).With(new PulseScale { scale = 1.04f, duration = 1.1f }),
                Fonts.Label(38, Palette.Foam).Says(align: TextAlign.Left).Shrinks().At(350, 44, 570, 50).Key("dngm_reward_header"),
                _reward.At(350, 104, 570, 170).Named("RewardCopies"),
                Fonts.BodyLight(33, Palette.CoralHi).Tells().Shrinks(24).At(350, 274, 500, 92).Key("dngm_kill_boss")),
            _start.At(200, 1510, 680, 190, _price, _notification.OnCorner()).Named("StartButton"),
            Fonts.Body(36, Palette.Foam).Says().Shrinks().At(60, 1760, 960, 56).Named("FreeTicketTimer")
                .Countdown(static () => TimeAttackClock.TimeToLocalMidnight(TimeAttackClock.UtcNow),
                    form: TimeForm.Clock, key: "dngm_free_timer"),
        ];
    }

    protected override void Wake()
    {
        _start.Clicked = OnStartPressed;
        // Show sets its texts by code and not by key, so a change of language has to run it again.
        // The day key is followed because a new day clears the daily counters, which no purchase
        // or run would announce.
        this.Follow(Show).Language().Event(Tickets, nameof(Tickets.OnStateChanged)).Event(Manager, nameof(Manager.OnStateChanged))
            .Value(() => Manager.Today.dayKey).Currency(DungeonMapTickets.TicketKey);
    }

    internal static SceneObject Wallet() => new Row { Spacing = 24, Pack = Pack.Start }.At(40, 156, 1000, 68,
        LobbyFrame.Counter(Currency.Coins), LobbyFrame.Counter(Currency.Gems), TicketCounter());

    internal static SceneObject Boss(Vector2 at)
    {
        var boss = new DungeonHexView { HexKind = DungeonHexView.Kind.Boss, HexState = DungeonHexView.State.Available, Animated = true };
        boss.SetLabels(Loc.Get("dngm_node_boss"), rings: 0);
        // The hex lies around the origin of a box without size, so the scale of 1.5 enlarges it
        // about the given point and does not shift it.
        return new SceneObject("Boss", Box.At(at.X, at.Y, 0, 0), scale: 1.5f) { boss.Around(default) };
    }

    /// <summary>
    /// The icon is centred in the hex. The label is 300 wide from -68, so its middle lies at 82 in
    /// the hex's own coordinates.
    /// </summary>
    static SceneObject Hex(DungeonHexView.Kind kind, Vector2 at, string icon, string key)
    {
        var hex = new DungeonHexView { HexKind = kind, HexState = DungeonHexView.State.Available }.Around(at);
        hex.Add(new Icon(icon).In(Box.Of(88, 88)));
        hex.Add(Fonts.Label(32, kind == DungeonHexView.Kind.Red ? Palette.CoralHi : Palette.Lamp).Lifted().Says().Shrinks()
            .At(-68, 210, 300, 44).Key(key));
        return hex;
    }

    static SceneObject TicketCounter()
    {
        var plus = new PushButton { Tones = Tones.Buy, Icon = Icons.Plus, Clicked = OpenTicketShop };
        var tickets = new Counter(Icons.TicketDungeon).At(0, 0).Shows(static () => DungeonMapTickets.Balance)
            .With(new Button(OpenTicketShop));
        return new Row { Spacing = 12 }.In(Box.From(0, 0, 68), tickets, plus.In(Box.Of(72, 64)).Named("Tickets"));
    }

    static void OpenTicketShop() => TicketShopPopup.Show(TicketShopKind.Dungeon);

    void Show()
    {
        var (run, isGuided) = (Manager.CurrentRun?.State, Manager.NeedsTutorial);
        // A run in progress keeps the chest it was started with. Only without one does the
        // tutorial's chest or the next in the rewards count.
        var chest = run?.rewardChest ?? (isGuided ? Manager.Config.Tutorial.Chest : Manager.Rewards.NextChest);
        _chest.Name = DailyArt.Chest(DungeonMapRewards.ViewOf(chest));
        // The run's own flag decides first, and NeedsTutorial only if there is no run. Tutorial
        // runs name the chest alone, without a number of copies.
        _reward.Text = run?.tutorial ?? isGuided
            ? DungeonMapText.ChestName(chest)
            : DungeonMapText.Get("dngm_reward_line", DungeonMapText.ChestName(chest), Manager.Config.Rewards.BaseCopies);
        // False during a run and before the tutorial, which hides both the price and the badge
        // below.
        var needsEntry = _start.HasPrice = run is null && !isGuided;
        _start.Text = Loc.Get(run != null ? "dngm_continue"
            : isGuided ? "dngm_start"
            : Tickets.FreeLeft > 0 ? "dngm_start_free"
            : Tickets.HasEntry ? "dngm_start"
            : "dngm_get_tickets");
        // With one free entry left the button reads "dngm_start_free" and no price appears; with
        // none left but an entry at hand, the ticket is shown.
        _price.ActiveSelf = needsEntry && Tickets is { FreeLeft: 0, HasEntry: true };
        // The dot marks the one case in which the player has no entry but could still watch an ad.
        _notification.Text = needsEntry && Tickets is { HasEntry: false, CanWatchAd: true } ? Badge.Dot : "";
    }

    /// <summary>
    /// The order matters: a run is resumed without a look at tickets, and the tutorial begins
    /// without tickets or rules. The rules come only after the ticket check, so a player without an
    /// entry sees the shop first.
    /// </summary>
    void OnStartPressed()
    {
        if (Manager.HasRun)
        {
            DungeonMapAnalytics.ExitOrReturn(Manager.CurrentRun, "return");
            Window.ShowScreen(DungeonMapWindow.Screen.Map);
        }
        else if (Manager.NeedsTutorial) Begin();
        else if (!Tickets.HasEntry) OpenTicketShop();
        else if (Manager.Progress.Data.rulesShown) Begin();
        else DungeonChoicePopup.Show(Loc.Get("dngm_rules_title"), Loc.Get("dngm_rules_body"), Loc.Get("dngm_ok"), BeginAfterRules);
    }

    /// <summary>
    /// The rules are marked as shown even if the screen has gone by the time the popup is answered.
    /// The attempt is then not started, since nobody would see its map.
    /// </summary>
    void BeginAfterRules()
    {
        Manager.MarkRulesShown();
        if (IsOn && !Window.IsHiding) Begin();
    }

    /// <summary>
    /// If the manager refuses the attempt, this screen simply stays.
    /// </summary>
    void Begin()
    {
        if (Manager.StartAttempt()) Window.ShowScreen(DungeonMapWindow.Screen.Map);
    }
}
