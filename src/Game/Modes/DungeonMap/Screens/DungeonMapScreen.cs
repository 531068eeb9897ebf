/*
 * Shows the run's map with the perks collected and a card for the selected stage. With several
 * stages open, a press on a hex goes through Choose, which updates board and card, and the card's
 * button starts the stage. With a single one, the constructor selects it and a countdown starts
 * it, after the hints in a tutorial run. Both ways end in StartStage, which closes the window only
 * if the stage could be started.
 */
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>The map on which the player chooses the next stage. If there is only one, it starts by itself.</summary>
sealed class DungeonMapScreen : DungeonScreen
{
    const float AutoStartDelay = 3, MapBubbleY = -780, PerkSize = 92, PerkStep = 122, PerksWidth = 690;

    readonly DungeonMapRun _run;
    readonly DungeonMapBoard _board;
    readonly SceneObject _card = new("Card", Box.At(30, 1580, 1020, 306));
    readonly BarFace _wait = new();
    /// <summary>
    /// Unscaled, like the countdown; StartStage passes on the time spent on this screen from it.
    /// </summary>
    readonly double _shownAt = Time.UnscaledNow;

    public DungeonMapScreen(DungeonMapWindow window, DungeonMapManager manager) : base(window, manager)
    {
        // The screen needs a run. The window builds it only if the manager has one.
        _run = manager.CurrentRun!;
        _board = new DungeonMapBoard(_run, Choose);
        // Selected before Layout runs, so that the first card already shows the stage instead of
        // the request to choose.
        if (_run is { Selected: null, Available: [var only] }) _run.Select(only.Id);
    }

    protected override bool ShowsField => false;

    bool HasChoice => _run.Available.Count > 1;

    protected override SceneObject[] Layout()
    {
        var mana = DungeonCounterView.Mana();
        mana.SetValue(_run.State.mana);
        // A tutorial run earns no copies, and at 0 the chip is hidden.
        var copies = _run.State.tutorial ? 0 : Manager.Config.Rewards.RedCopies(_run.State.redCleared);
        var chip = new Counter(Icons.TabCards, DungeonMapText.Get("dngm_red_copies", copies))
        {
            Height = 60, TextSize = 36, IconGrowth = -14, Color = Palette.CoralHi,
        }.At(0, 0).Named("CopiesChip");
        chip.ActiveSelf = copies > 0;
        _card.Add(Card());
        return
        [
            BossLight(DungeonMapBoard.BossAt), _board.Build(), .. Header(Exit), mana.AtRight(30),
            new Row { Pack = Pack.End }.At(700, 128, 340, 60, chip), .. Perks(), _card,
        ];
    }

    protected override void Start()
    {
        if (HasChoice || _run.Selected is null) return;
        // Explain starts the countdown itself once its hints are done. It returns false if they
        // were shown before or are turned off, and the countdown then starts at once.
        if (_run is not { State.tutorial: true, AtStart: true } || !Explain()) AutoStart();
    }

    IEnumerable<SceneObject> Perks()
    {
        var perks = _run.State.perks;
        if (perks.Count == 0) yield break;
        yield return Fonts.Label(38, Palette.Foam).Says(align: TextAlign.Left).Shrinks().At(44, 1482, 290, 56).Key("dngm_perks");
        // Up to five perks keep the full step of 122. Eight get 690 / 8 = 86.25 and a size of
        // 70.25, which leaves gaps of 16.
        var step = MathF.Min(PerkStep, PerksWidth / perks.Count);
        for (var i = 0; i < perks.Count; i++)
        {
            var slot = new DungeonSlotView(UpgradeOfferCardSlot.NONE);
            var size = MathF.Min(PerkSize, step - 16);
            // Slots are aligned to the right edge at 1024. Even a crowded row begins no further
            // left than 350, clear of the label that ends at 334.
            yield return slot.Build(size).In(1024 - size - step * (perks.Count - 1 - i), 1510 - size / 2, size, size);
            // Runs only when the caller asks for the next element, so the slot's object has been
            // handed over by then.
            slot.Show(perks[i]);
        }
    }

    void Choose(DungeonMapNode node)
    {
        // A second press on the same hex, or one the manager refuses, leaves the card as it is.
        if (node == _run.Selected || !Manager.Select(node.Id)) return;
        _board.Show();
        // The card's holder has exactly one child. It is removed at once, before the new one is
        // added, so that index 0 is right the next time too.
        Game.DestroyNow(_card.Children[0]);
        _card.Add(Card());
    }

    SceneObject Card() => _run.Selected is { } node ? StageCard(node) : ChoosePath();

    static SceneObject ChoosePath() => Fonts.Display(60).Lifted().Says().Shrinks().In(Box.Fill(40, 0, 40, 60)).Key("dngm_tut_map_title")
        .Named("ChoosePath").With(new PulseScale { scale = 1.05f, duration = 0.9f });

    SceneObject StageCard(DungeonMapNode node)
    {
        var kind = DungeonChipView.Of(node.Kind, DungeonMapText.Get($"dngm_kind_{node.Kind.ToString().ToLowerInvariant()}"));
        var card = new PanelFace().In(Box.Fill(),
            new Row { Spacing = 22, Pack = Pack.Start }.At(34, 22, 950, 90,
                Fonts.Display(78, Palette.White).Lifted().Says(DungeonMapText.NodeName(node)).In(Box.Fit()), kind.Build().With(new Pops())),
            Line(134, DungeonIcons.Rings, Fonts.Number(52, Palette.AzureHi), DungeonMapText.Get("dngm_rings", _run.RingsOf(node))));
        if (node.IsRed && !_run.State.tutorial)
            card.Add(Line(214, Icons.TabCards, Fonts.Number(46),
                DungeonMapText.Get("dngm_stage_bonus", Manager.Config.Rewards.CopiesPerRed)));
        // With a choice the player confirms by button; otherwise the bar takes its place, filled
        // by AutoStart.
        if (HasChoice)
        {
            card.Add(new PushButton { IsDisplay = true, TextSize = 88, Lip = 16, Radius = 44, Breathes = true, Clicked = StartStage }
                .At(566, 112, 420, 152).Key(node.IsBoss ? "dngm_fight_boss" : "dngm_start_stage").Named("StartStageButton"));
        }
        else
        {
            card.Add(Fonts.Display(56, Palette.SaffronHi).Lifted().Says().Shrinks().At(566, 128, 420, 70).Key("dngm_get_ready"));
            card.Add(_wait.At(566, 214, 420, 40));
        }
        return card.Named("StageCard");

        static SceneObject Line(float y, string icon, TextStyle style, string text) => new("Line", Box.At(36, y, 510, 62))
        {
            new Icon(icon).At(0, 2, 58, 58), style.Says(text, TextAlign.Left).Shrinks(26).In(Box.Fill(left: 76)),
        };
    }

    void AutoStart()
    {
        // Also called when the hints end, by which time the screen may be gone. Unscaled time lets
        // the countdown run on while the game's time stands still.
        if (IsOn) Object.Count(0, 1, AutoStartDelay, share => _wait.Value = share).Unscaled().Then(StartStage);
    }

    void StartStage()
    {
        // The countdown or a press may come when the window is already closing or the run has been
        // replaced.
        if (Window.IsHiding || Manager.CurrentRun != _run) return;
        // Over a level the run goes on in place; from the lobby the level is launched first.
        if (Window.InGame ? Manager.ContinueInPlace((float)(Time.UnscaledNow - _shownAt)) : Manager.LaunchSelected()) Window.Close();
    }

    void Exit()
    {
        DungeonMapAnalytics.ExitOrReturn(_run, "exit_between_stages");
        if (Window.InGame) Window.LeaveToLobby(returnToWindow: true);
        else Window.ShowScreen(DungeonMapWindow.Screen.Main);
    }

    /// <summary>Explains each kind of hex in turn by highlighting one.</summary>
    bool Explain()
    {
        // The hints need a white and a red hex among the first stages, as First throws if there is
        // none.
        var next = _run.Graph.Available(DungeonMapGraph.StartId, completed: null);
        return Hint("map", Palette.Coral,
        [
            Step("dngm_tut_step_white", next.First(static node => !node.IsRed).Id),
            Step("dngm_tut_step_red", next.First(static node => node.IsRed).Id),
            Step("dngm_tut_step_boss", DungeonMapGraph.BossId),
        ], MapBubbleY, AutoStart);

        TutorialIntro.Step Step(string key, string id) => new(Loc.Get(key))
        {
            lift = _board[id].Object,
            enter = () => _board[id].HexState = DungeonHexView.State.Available,
            exit = () =>
            {
                // A hint lights its hex as available, even the distant boss, so the true states
                // are restored after each step.
                if (IsOn) _board.Show();
            },
        };
    }
}
