/*
 * Turns the league before and after a tournament into a medal, a name and a verdict. Layout places
 * them, and Fill, run by the base class's watcher, sets their content. The window and its button
 * both close through onCloseButton.
 */
using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>Shows the league reached by a tournament. Closing it ends the tournament.</summary>
public sealed class TournamentLeaguePopup : TournamentPopup
{
    /// <summary>
    /// Ordered from lowest to highest, as the index is the rank: Silver (1) to Gold (2) is a
    /// promotion. The names also form picture names and text keys.
    /// </summary>
    static readonly string[] s_leagues = ["Bronze", "Silver", "Gold"];

    readonly Image _medal = new();
    readonly Label _verdict = Fonts.Display(84, Palette.SaffronHi).Lifted().Says().Shrinks(40),
        _league = Fonts.Body(48, Palette.White).Lifted().Says().Shrinks(28);

    public override void onCloseButton()
    {
        base.onCloseButton();
        // Moves LEAGUE_UPDATE on to COMPLETED, which stops the tournament; in any other state only
        // the popup closes.
        if (Tournament.IsLeagueUpdate) Tournament.NextState();
    }

    protected override SceneObject Layout() => OfferArt.Window("tournament_caption", onCloseButton,
        new TileFace { Paint = OfferArt.Azure, IsSideways = true }.In(Box.Across(440),
            OfferArt.Rays(0.5f, 0.6f), _medal.In(Box.On(0.5f, 1, 290, 290, y: -185)), _league.In(Box.Fill(30, 350, 30, 24))),
        _verdict.In(Box.Across(110)),
        new PushButton { IsDisplay = true, TextSize = 84, Clicked = onCloseButton }.In(Box.Of(520, 150)).Named("Go").Key("ok"));

    protected override void Start()
    {
        _medal.Object.PopIn(delay: 0.2f);
        Play(SoundNumber.LevelUp);
    }

    protected override void Fill()
    {
        var (before, after) = (RankOf(Tournament.MyLeague), RankOf(Tournament.NewLeague ?? Tournament.MyLeague));
        _medal.Sprite = Picture($"medal{s_leagues[after]}");
        _league.Text = Loc.Get($"tournament_league_{s_leagues[after]}");
        _verdict.Text = Loc.Get(after > before ? "tournament_promoted" : after < before ? "tournament_demoted" : "tournament_stays");
    }

    /// <summary>
    /// Null or an unlisted name gives -1, raised to 0, so it ranks as Bronze.
    /// </summary>
    static int RankOf(string? league) => Math.Max(0, Array.IndexOf(s_leagues, league));
}
