using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>
/// Invites to a season, which counts as accepted however this is closed. Before the battle pass opens, it says when it will.
/// </summary>
public sealed class BattlePassEventStartPopup : SinglePlayerEventStartPopup, ILocalizeValuesProvider
{
    public const string PopupName = "BattlePassStart";

    readonly PushButton _go = new() { IsDisplay = true, TextSize = 80, Breathes = true };
    readonly SceneObject _words = BattlePassArt.PosterWords();

    BattlePassEvent? Running => singleEvent is BattlePassEvent { IsReallyActivated: true } pass ? pass : null;

    /// <summary>The number of the first level with a battle pass, for the text.</summary>
    public object[] Get() => [singleEvent?.LevelShowFrom + 1 ?? 0];

    public override void ObjectiveInit(params object?[]? objects)
    {
        base.ObjectiveInit(objects);
        _words.Write(TextLine.Main, Running is null ? Loc.Format("bp_opens_at", Get()) : Loc.Get("bp_new_season"));
        _go.Text = Loc.Get(Running is null ? "ok" : "bp_start");
    }

    public override void onCloseButton()
    {
        Running?.AcceptEvent();
        base.onCloseButton();
    }

    public void AcceptEvent()
    {
        if (Running is not { } pass)
        {
            onCloseButton();
            return;
        }
        pass.AcceptEvent();
        ClosePopup(isOpenNewPopup: true);
        pass.OpenMainPopup();
    }

    protected override SceneObject Layout()
    {
        _go.Clicked = AcceptEvent;
        return OfferArt.Window("bp_title", onCloseButton,
            BattlePassArt.Poster(OfferArt.Azure, new Icon(Icons.Pass), _words, TimerPill(Box.At(26, 22, 264, 58))),
            EventArt.Line(BattlePassArt.Point(), "bp_rule_win"),
            EventArt.Line(new Icon(Icons.ChestRare), "bp_rule_stages"),
            _go.In(Box.Of(520, 150)).Named("Go"));
    }
}
