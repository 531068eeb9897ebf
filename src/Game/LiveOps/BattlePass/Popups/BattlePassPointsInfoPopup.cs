/*
 * Lays out a help panel of four rule lines, each with an icon, above a Play button that hands over
 * to the inherited OnPlayButtonClick.
 */
namespace Spindrift.LiveOps;

/// <summary>Explains the battle pass. Its Play button starts a level.</summary>
public sealed class BattlePassPointsInfoPopup : SinglePlayerEventMainPopup
{
    public const string PopupName = "BattlePassPointsInfo";

    protected override bool IsMainPopup => false;

    /// <summary>
    /// The points line takes its number from RewardForAttempt(0) of the battle pass. If the
    /// resolver finds no such event, it gets 0, so the panel can be built without one.
    /// </summary>
    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 50, Panels.Margin, 60), spacing: 22,
        Panels.Title().In(Box.Across(120)).Key("bp_how"),
        EventArt.Line(BattlePassArt.Point(), "bp_rule_points", Resolver.Find<BattlePassEvent>()?.RewardForAttempt(0) ?? 0),
        EventArt.Line(BattlePassArt.Shield(), "bp_rule_stages"),
        EventArt.Line(new Icon(BattlePassArt.Ticket), "bp_rule_gold"),
        EventArt.Line(new Icon(Icons.Clock), "bp_rule_end"),
        new SceneObject("Foot", Box.Across(170))
        {
            new PushButton { IsDisplay = true, TextSize = 84, Breathes = true, Clicked = OnPlayButtonClick }
                .In(Box.On(0.5f, 0, 520, 150, y: 75)).Named("Play").Key("play"),
        }).Closable(onCloseButton);
}
