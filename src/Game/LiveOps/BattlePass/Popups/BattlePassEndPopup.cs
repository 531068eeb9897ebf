/*
 * Uses one window for two results, told apart by the arguments of ObjectiveInit. Given an
 * EndedSeason, it reports the stage reached in that season; without one, it says that all rewards
 * are received and takes the stage from the current event.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Shown when the season is over or all its rewards are taken, with the player's result.</summary>
public sealed class BattlePassEndPopup : SinglePlayerEventStartPopup
{
    public const string PopupName = "BattlePassEnd";

    readonly Label _stage = Fonts.Number(96, Palette.White).Lifted(Palette.AzureLip).Says();
    readonly SceneObject _words = BattlePassArt.PosterWords();

    public override void ObjectiveInit(params object?[]? objects)
    {
        base.ObjectiveInit(objects);
        if (singleEvent is not BattlePassEvent pass) return;
        // Matches only exactly two arguments with the season as the second. Null, another count or
        // another type counts as no ended season.
        var ended = objects is [_, EndedSeason season] ? season : null;
        _stage.Text = $"{ended?.stage ?? pass.CurrentStageIndex}";
        _words.Write(TextLine.Main, ended is null ? Loc.Get("bp_all_received") : Loc.Format("bp_season_over", ended.stage, ended.stages));
        if (ended != null) timerView!.ActiveSelf = false;       // it counts down the next season
    }

    protected override SceneObject Layout() => OfferArt.Window("bp_title", onCloseButton,
        BattlePassArt.Poster(OfferArt.Azure, BattlePassArt.Shield(), _words,
            _stage.In(Box.On(0.5f, 1, 200, 140, y: -160)), TimerPill(Box.At(26, 22, 264, 58))),
        EventArt.Line(new Icon(Icons.Refresh), "bp_next_season"),
        new PushButton { IsDisplay = true, TextSize = 80, Clicked = onCloseButton }.In(Box.Of(520, 150)).Named("Ok").Key("ok"));
}
