/*
 * Drives joining a tournament through one button, which starts a run until the entry gift is due
 * and then claims it. Layout builds the window once and wires the button; Fill, run by the base
 * class's watcher, renews prizes, progress and the button's text. Both ask CheckReward, so text
 * and action follow the same rule.
 */
using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>Shows what can be won, the progress towards qualifying, and the button to join.</summary>
public sealed class TournamentQualifyPopup : TournamentPopup
{
    readonly Label _goal = Fonts.Body(46, Palette.White).Says().Shrinks(26), _count = Fonts.Number(42, Palette.White).Lifted().Says();
    readonly BarFace _bar = new() { ShowsFull = true };
    readonly PrizeRow _first = new(), _gift = new();
    readonly PushButton _go = new() { IsDisplay = true, TextSize = 84, Breathes = true };

    protected override SceneObject Layout()
    {
        _go.Clicked = () =>
        {
            // Checked at the click, not when the window is built, because points or the stage may
            // have changed since. A granted claim moves QUALIFYING on to MAIN.
            if (Tournament.CheckReward()) Claim(_gift.Object);
            else EnterRun();
        };
        return OfferArt.Window("tournament_caption", onCloseButton,
            new TileFace { Paint = OfferArt.Azure, IsSideways = true }.In(Box.Across(420),
                OfferArt.Rays(0.5f, 0.6f),
                new Image { Sprite = Picture("laurel") }.In(Box.On(0.5f, 1, 320, 320, y: -180)),
                new Icon(Icons.Trophy).In(Box.On(0.5f, 1, 180, 180, y: -165)),
                TimeLeft(Box.At(26, 22, 220, 58)),
                Fonts.Body(38, Palette.White).Lifted().Says().Shrinks(24).In(Box.Fill(30, 344, 30, 20)).Key("tournament_rule")),
            Line("tournament_first_prize", _first),
            Line("tournament_entry_gift", _gift),
            _goal.In(Box.Across(60)),
            _bar.In(Box.Across(64), _count.In(Box.Fill())),
            _go.In(Box.Of(520, 150)).Named("Go"));
    }

    protected override void Fill()
    {
        var target = Tournament.Settings.GetTargetScores((int)BaseTournamentController.States.QUALIFYING);
        // Capped at the target: 70 points of 50 show as 50 / 50. After qualifying the bar stays
        // full, as PlayersScores holds only unsent points and can drop.
        var reached = Tournament.IsQualifying || Tournament.IsIntroduction ? Math.Min(Tournament.PlayersScores, target) : target;
        _first.Show(Tournament.Settings.GetTotalAwardProduct(1)?.Name ?? "");
        _gift.Show(Tournament.Settings.GetQualifyAwardProduct?.Name ?? "");
        _goal.Text = reached < target ? Loc.Format("tournament_qualify", target) : Loc.Get("tournament_qualified");
        _count.Text = $"{reached} / {target}";
        _go.Text = Loc.Get(Tournament.CheckReward() ? "tournament_join" : "play");
        _bar.Object.CancelTweens();
        // Counts on from the value now shown, so the earlier tween is cancelled first. The cast
        // keeps the fraction (30 of 50 is 0.6, not 0), and a target of 0 gives a full bar instead
        // of a division by zero.
        _bar.Object.Count(_bar.Value, target > 0 ? (float)reached / target : 1, 0.7f, share => _bar.Value = share)
            .Ease(Ease.SineOut).Unscaled();
    }

    static SceneObject Line(string key, PrizeRow prize) => new WellFace().In(Box.Across(96),
        Fonts.Action(34, Palette.Foam).Says(align: TextAlign.Left).Shrinks(20).At(28, 0, 250, 96).Key(key),
        prize.Build(Box.Fill(left: 280, right: 20), Pack.End));
}
