/*
 * Builds the picture of the last lost run: its stage as a large hexagon, the reason for the loss,
 * and the chest that was missed, greyed out. It reads the manager's last run once in Layout and
 * copes with a missing run or battle node by leaving out the hexagon and using fallback texts.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>Shows where and how a run was lost.</summary>
sealed class DungeonDefeatScreen(DungeonMapWindow window, DungeonMapManager manager) : DungeonScreen(window, manager)
{
    /// <summary>
    /// The light and the hexagon share this centre.
    /// </summary>
    static readonly Vector2 s_stage = new(540, 680);

    protected override SceneObject[] Layout()
    {
        var run = Manager.LastRun;
        // No run or an empty reason counts as a death. The reason becomes part of a text key
        // below, so a new reason needs its own "dngm_loss_" text.
        var reason = run is { LossReason.Length: > 0 } ? run.LossReason : DungeonMapLossReason.Death;
        return
        [
            BossLight(s_stage),
            Heading(Loc.Get("dngm_defeat_title"), 140, Palette.Coral),
            Fonts.Label(42).Lifted().Says(DungeonMapText.NodeName(run?.BattleNode)).Shrinks().At(40, 298, 1000, 60).Named("StageChip"),
            .. run?.BattleNode is { } node ? (SceneObject[])[Stage(node, run.RingsOf(node))] : [],
            new PanelFace().At(70, 1030, 940, 460,
                Fonts.Display(64, Palette.White).Lifted().Says(DungeonMapText.Get("dngm_loss_" + reason)).Shrinks(30).At(40, 40, 860, 90),
                Fonts.BodyLight(38).Tells(align: TextAlign.Centre).Shrinks(26).At(60, 150, 820, 150).Key("dngm_defeat_info"),
                WellFace.Locked().At(60, 310, 820, 110,
                    new Icon(DailyArt.Chest(DungeonMapRewards.ViewOf(run?.State.rewardChest ?? ""))) { Grey = 0.9f }
                        .In(Box.On(0, 0.5f, 76, 76, x: 64)),
                    Panels.Word(end: 30).Key("dngm_no_reward"))),
            ResultButtons(),
        ];
    }

    static SceneObject Stage(DungeonMapNode node, int rings)
    {
        var hex = new DungeonHexView { HexKind = DungeonHexView.KindOf(node), HexState = DungeonHexView.State.Available, Animated = true };
        hex.SetLabels(DungeonMapText.HexLabel(node), rings);
        // The box has no size and the hexagon lies around its origin, so scaling keeps it centred
        // on s_stage. A boss gets the smaller factor, 1.6 against 2.
        return new SceneObject("Stage", Box.At(s_stage.X, s_stage.Y, 0, 0), scale: node.IsBoss ? 1.6f : 2) { hex.Around(default) };
    }
}
