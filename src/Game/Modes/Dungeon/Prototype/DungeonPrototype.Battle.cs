/*
 * Shows the stage map and plays the chosen stage as a timed countdown of rings. ShowMap keeps a
 * node selected and StartSelectedStage builds the battle screen for it. TickBattle then turns
 * elapsed time into DestroyRing calls, which pay mana and, at the last ring, record the stage in
 * the walk's state and move on to the shop or the victory screen. The walk must exist before any
 * of this, so StartRun has to come first.
 */
using static Spindrift.Modes.DungeonButtonView;

namespace Spindrift.Modes;

// The map and its stages.
public sealed partial class DungeonPrototype
{
    /// <summary>
    /// At the default ring interval of 0.45 s the gain label goes dark for about 0.1 s between
    /// rings, so each gain reads as a separate flash.
    /// </summary>
    const float GainSeconds = 0.35f;

    /// <summary>
    /// The stage last started. It outlives the battle, because the shop's subtitle and the defeat
    /// screen still name it.
    /// </summary>
    DungeonMapNode _stage = DungeonMapGraph.Regular.Start;
    BarFace _progress = null!;
    bool _battleActive, _battlePaused;
    /// <summary>
    /// The battle timer holds time not yet spent on a ring; the flash counts down and shows the
    /// gain label while above zero.
    /// </summary>
    float _battleTimer, _gainFlash;
    int _ringsDone;

    /// <summary>
    /// Does nothing without a selected node. Resets the ring count, timer and pause together, so a
    /// battle abandoned from the paused exit dialog leaves nothing behind for the next one.
    /// </summary>
    public void StartSelectedStage()
    {
        if (_walk.Selected is not { } node) return;
        (_stage, _ringsDone, _battleTimer, _gainFlash, _battleActive, _battlePaused) = (node, 0, 0, 0, true, false);
        // Made before the screen, which places it in its tree; DestroyRing then writes to this
        // same bar.
        _progress = new BarFace();
        var kind = node.IsRed ? " · <color=#FF4A1F>сложный</color>" : " · <color=#FFFFFF>простой</color>";
        // This screen is built once per stage, and DestroyRing does not rebuild it. Changing
        // numbers are therefore given to Shows as functions, not as fixed text. Money is worked
        // out from the rings: 4 rings at 6 each show 24.
        Show("Battle", [
            Field(node), Back(AskToExit, "ExitButton"),
            TopRight(Pill("Money", Icons.Cash, 0).Shows(() => _ringsDone * config.moneyPerRing),
                Pill("Mana", DungeonIcons.Mana, Mana).Shows(() => Mana)),
            Fonts.Number(44, DungeonPalette.Mana).Says().At(900, 108, 140, 56).Named("ManaGain")
                .Shows(() => _gainFlash > 0, isShown => isShown ? $"+{config.manaPerRing}" : ""),
            Text("Row", $"РЯД <color=#BDBDBD>{node.Row}</color>", 170, 36, height: 50),
            Text("StageTitle", node.IsBoss ? NameOf(node) : NameOf(node) + kind, 220, 54),
            _progress.At(190, 310, 700, 40).Named("Progress"),
            Text("RingsDone", "", 360).Shows(() => _ringsDone, done => $"{done} / {node.DefaultRings}"), PerkRow(1600, Pack.Start),
            .. !showDebugButtons ? [] : (SceneObject[])
            [
                Press("DebugWin", "Отладка: победа", 1754, WinStage, Kind.Secondary, x: 48, width: 474),
                Press("DebugLose", "Отладка: поражение", 1754, () => ShowDefeat("Кольцо дошло до шара"), Kind.Secondary,
                    x: 558, width: 474),
            ],
        ]);
    }

    /// <summary>
    /// Goes through DestroyRing for each remaining ring, so mana and the stage bonus are paid as in
    /// a normal win, even while paused. The last ring clears the flag that ends the loop.
    /// </summary>
    public void WinStage()
    {
        while (_battleActive) DestroyRing();
    }

    public void PauseBattle(bool paused) => _battlePaused = paused;

    /// <summary>A placeholder for the field, with rings that never change.</summary>
    SceneObject Field(DungeonMapNode node) => new("FieldPlaceholder", Box.Fill())
    {
        node.IsRed || node.IsBoss ? [DungeonScreen.BossLight(new(540, 1000))] : (SceneObject[])[],
        new RingsPicture(_walk.BuildStage(node).rings).At(90, 550, 900, 900),
    };

    /// <summary>
    /// The caption appears only once a perk is owned. Each perk is drawn with its rarity's colour
    /// as the outline and its rank over the icon.
    /// </summary>
    SceneObject PerkRow(float y, Pack pack) => new Row { Spacing = 46, Pack = pack }.At(44, y, 992, 92,
    [
        .. _owned.Count == 0 ? [] : (SceneObject[])[Fonts.Label(38, Palette.Foam).Says("Перки").In(Box.Fit()).Named("PerksCaption")],
        .. _owned.Select(static owned => new WellFace
        {
            Radius = 24, LineWidth = 4, Line = DungeonRarityFrameView.ColorOf((DungeonRarityFrameView.Rarity)owned.rarity),
        }.In(Box.Of(92, 92), new Icon(owned.perk.icon).In(Box.Of(66, 66)),
            Fonts.Number(36, Palette.SaffronHi).Lifted().Says($"{owned.rank}").At(54, 50, 34, 40))),
    ]);

    void ShowMap()
    {
        // The stage card below needs a node, so the first available one is taken if none is
        // selected. At least one must be available here.
        if (_walk.Selected is null) _walk.Select(_walk.Available[0].Id);
        var node = _walk.Selected!;
        var kind = node.Kind switch
        {
            DungeonMapNodeKind.White => "Простой",
            DungeonMapNodeKind.Red => "Сложный",
            _ => IdOf(node),
        };
        var rings = $"{node.DefaultRings} {Plural(node.DefaultRings, "кольцо", "кольца", "колец")}";
        Show("Map", DungeonScreen.BossLight(DungeonMapBoard.BossAt),
            new DungeonMapBoard(_walk, pressed => SelectStage(IdOf(pressed))) { LabelOf = IdOf }.Build(), Back(ShowMain),
            TopRight(Pill("Mana", DungeonIcons.Mana, Mana)),
            Fonts.Number(40, DungeonPalette.HardText).Says(HardCopies > 0 ? Copies(HardCopies) : "", TextAlign.Right).At(760, 128, 280, 56)
                .Named("CopiesChip"),
            PerkRow(1464, Pack.End), new PanelFace().At(30, 1580, 1020, 306).Named("StageCard"),
            new Row { Spacing = 22, Pack = Pack.Start }.At(64, 1602, 950, 90,
                Fonts.Display(78, Palette.White).Lifted().Says(NameOf(node)).In(Box.Fit()).Named("StageTitle"),
                DungeonChipView.Of(node.Kind, kind).Build().Named("StageChip")),
            Fonts.Number(52, Palette.AzureHi).Says(rings, TextAlign.Left).At(66, 1714, 480, 62).Named("StageRings"),
            Fonts.Number(46).Says(node.IsRed ? Copies(1) : "", TextAlign.Left).At(66, 1790, 480, 62).Named("StageBonus"),
            Press("StartStageButton", node.IsBoss ? "В бой с боссом" : node.IsStart ? "Понятно, начать" : "Начать этап", 1714,
                StartSelectedStage, x: 556, width: 460));
    }

    void AskToExit()
    {
        // Stops the rings while the question is open. Only continuing lifts the pause; finishing
        // ends the battle through ShowDefeat instead.
        PauseBattle(true);
        ShowOverlay("ExitDialog", 660, 560, Text("Question", "Закончить прохождение?", 720, 60, height: 100),
            Press("FinishButton", "Закончить", 1030, () => ShowDefeat("Выход из боя"), Kind.Danger),
            Press("ContinueButton", "Продолжить", 870, () =>
            {
                Remove(ref _overlay);
                PauseBattle(false);
            }));
    }

    void TickBattle(float seconds)
    {
        // Counted down before the check below, so the gain label also expires during a pause.
        _gainFlash -= seconds;
        if (!_battleActive || _battlePaused) return;
        // A long frame can destroy several rings, and the remainder is kept: 1 s at an interval of
        // 0.45 destroys two and leaves 0.1 s. The active flag is checked again each time because a
        // ring can end the stage.
        for (_battleTimer += seconds; _battleActive && _battleTimer >= config.ringInterval; _battleTimer -= config.ringInterval)
            DestroyRing();
    }

    void DestroyRing()
    {
        (_ringsDone, Mana, _gainFlash) = (_ringsDone + 1, Mana + config.manaPerRing, GainSeconds);
        // The cast avoids integer division, which would keep the bar at 0 until the last ring.
        _progress.Value = (float)_ringsDone / _stage.DefaultRings;
        if (_ringsDone < _stage.DefaultRings) return;
        var way = _walk.State;
        // The walk's state is updated before a screen opens, since the victory screen counts
        // completed stages, this one included, and cleared red ones.
        way.completed.Add(_stage.Id);
        (way.current, way.selected, _battleActive) = (_stage.Id, "", false);
        if (_stage.IsRed) way.redCleared++;
        // Paid on top of the mana for the rings: a stage of 10 rings gives 10 × 2 + 12 = 32 by
        // default.
        Mana += config.manaStageBonus;
        if (_stage.IsBoss) ShowVictory();
        else OpenShop();
    }
}
