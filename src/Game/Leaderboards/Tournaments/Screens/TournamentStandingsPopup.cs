/*
 * Shows the standings of one tournament in a single popup that serves the running, counting and
 * rewarding states. Layout builds the tree once and keeps the parts that change in fields; Fill
 * then reads the controller's current data into them, so it relies on Layout having run. Standings
 * rows are made from team members by StandingOf and shared by the podium, the table and the
 * player's own card. The one button either enters a run or claims the prize, depending on the
 * state at the moment of the click.
 */
namespace Spindrift.Leaderboards;

/// <summary>Shows the podium, the table around the player and the prize of that place, from joining to the claim.</summary>
public sealed class TournamentStandingsPopup : TournamentPopup
{
    const float Dock = 480;

    readonly Podium _podium = new();
    readonly OwnCard _own = new();
    readonly PrizeRow _prize = new();
    readonly Rows<Standing> _rows = new(static _ => new RankedRow().Build());
    readonly Label _prizeTitle = Fonts.Action(32, Palette.Foam).Says().Shrinks(22);
    readonly PushButton _go = new() { IsDisplay = true, TextSize = 110, Breathes = true };
    readonly SceneObject _counting = Fonts.Body(52, Palette.SaffronHi).Says().Shrinks(30).At(44, 230, 992, 188).Key("tournament_counting");
    SceneObject _time = null!;
    ScrollView _table = null!;
    /// <summary>
    /// The player's place at the last scroll, or 0 as long as the table has not been scrolled to
    /// the own row.
    /// </summary>
    int _centredPlace;

    protected override bool IsFullScreen => true;

    protected override SceneObject Layout()
    {
        _go.Clicked = () =>
        {
            // The state is read on each click, because the same button outlives the change from
            // playing to rewarding.
            if (Tournament.IsRewarding) Claim(_prize.Object);
            else EnterRun();
        };
        _table = TableScreen.List(_rows);
        return new("Tournament", Box.Fill())
        {
            TableScreen.Backdrop(Dock, _table),
            TableScreen.Top(_podium, "tournament_caption", onCloseButton, _time = TimeLeft(Box.At(420, 148, 240, 58))),
            TableScreen.Dock(Dock,
                _own.Build(Box.At(44, 36, 392, 146)),
                new WellFace { Radius = 36 }.At(452, 36, 588, 146,
                    _prizeTitle.At(20, 12, 548, 46), _prize.Build(Box.Fill(top: 56, bottom: 14), Pack.Middle)),
                _go.At(200, 230, 680, 180).Named("Go"),
                _counting),
        };
    }

    protected override void Fill()
    {
        // The list is already in order of rank, so a member's index plus one is the place.
        var table = Tournament.TeamStat.Select(StandingOf).ToList();
        _podium.Show(table);
        _rows.Items = table;
        _prizeTitle.Text = Loc.Format("tournament_your_prize", Tournament.MyPlace);
        // A place without an award gives an empty name.
        _prize.Show(Tournament.Settings.GetTotalAwardProduct(Tournament.MyPlace)?.Name ?? "");
        _go.Text = Loc.Get(Tournament.IsRewarding ? "claim" : "play");
        // While rewarding, HasFinalStandings decides what shows: the claim button if it is true,
        // the counting text below if it is not.
        _go.Object.ActiveSelf = Tournament.IsMain || (Tournament.IsRewarding && Tournament.HasFinalStandings);
        _counting.ActiveSelf = Tournament.IsCounting || (Tournament.IsRewarding && !Tournament.HasFinalStandings);
        _time.ActiveSelf = Tournament.IsMain || Tournament.IsCounting;
        // Without a row for the player, the own card and the scroll position stay as they were.
        if (table.Find(static row => row.IsOwn) is not { } own) return;
        _own.Show(own);
        // New standings keep the scroll position, unless the player's own row has moved.
        if (own.Place == _centredPlace || _rows.RowOf(own) is not { } ownRow) return;
        // The first scroll jumps, later ones glide for 0.4 seconds. The place is noted only after
        // scrolling, so if the row was not found, the next Fill tries again.
        _table.ScrollTo(ownRow, seconds: _centredPlace == 0 ? 0 : 0.4f);
        _centredPlace = own.Place;
    }

    /// <summary>A member's photo is either the name of a sea creature or an address.</summary>
    static Standing StandingOf(TeamStat member, int index) =>
        new(index + 1, member.thisPlayer ? Loc.Get("you") : member.game_name, $"{member.score}")
        {
            Picture = SeaPortraits.Find(member.photo), PictureUrl = member.photo, IsOwn = member.thisPlayer, IsVip = member.goldenTicket,
        };
}
