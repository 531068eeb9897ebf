/*
 * Shows the table of prizes, one LeaderboardRewardView for each band of places. Layout only builds
 * the frame; the bands and the hint about a better prize are filled in each time the window opens,
 * because both depend on the player's current place.
 */
namespace Spindrift.Leaderboards;

/// <summary>Lists the prizes by place. The one that the player would win now is lit.</summary>
public sealed class LeaderboardsWeeklyRewards : UIDisplayWindow
{
    const string ReachForBetterRewardKey = "leaderboard_reach_for_better_reward";

    readonly LeaderboardManager _league = Resolver.Need<LeaderboardManager>();
    readonly Rows<WeeklyReward> _bands = new(static _ => new LeaderboardRewardView().Build());
    readonly Label _reach = Fonts.Body(40, Palette.SaffronHi).Says().Shrinks(24);

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 50), spacing: 26,
        new SceneObject("Title", Box.Across(116)) { Panels.Title().In(Box.Fill(left: 56, right: 56)).Key("lb_rewards_title") },
        Fonts.BodyLight(36).Says().Shrinks(24).In(Box.Across(50)).Key("lb_rewards_text"),
        new Column { Spacing = 18 }.In(Box.Across()).With(_bands),
        _reach.In(Box.Across(60))).Closable(HideWindow);

    protected override void OpenedElement()
    {
        // A missing list of prizes gives an empty table.
        _bands.Items = _league.WeeklyRewards ?? [];
        var better = _league.GetNextBetterRewardRank();
        // A rank below 1 means that there is no better prize to reach for, and the hint is hidden.
        if (_reach.Object.ActiveSelf = better >= 1) _reach.Text = Loc.Format(ReachForBetterRewardKey, better);
    }
}

/// <summary>A range of places and its prize.</summary>
public sealed class LeaderboardRewardView : Component, IRow<WeeklyReward>
{
    readonly RowFace _face = new();
    readonly Label _place = Fonts.Number(58).Lifted().Says(align: TextAlign.Left).Shrinks(32);
    readonly PrizeRow _prize = new();

    /// <summary>
    /// A band from 4 to 10 reads #4-10 and one from 1 to 1 reads #1. An end below 1 marks an open
    /// band, so 51 to 0 reads #51+.
    /// </summary>
    public static string PlacesOf(WeeklyReward band) =>
        band.rankFrom < 1 || band.rankTo < 1 ? $"#{band.rankFrom}+"
        : band.rankFrom == band.rankTo ? $"#{band.rankFrom}"
        : $"#{band.rankFrom}-{band.rankTo}";

    public void Init(WeeklyReward reward)
    {
        (_place.Text, _place.Color) = (PlacesOf(reward), Places.ColorOf(reward.rankFrom));
        // Compared with the prize for the player's place at the moment the row is filled, so the
        // light is only as fresh as the last fill.
        _face.IsOwn = reward == Resolver.Need<LeaderboardManager>().GetCurrentReward();
        _prize.Show(reward.productName);
    }

    internal SceneObject Build() =>
        _face.In(Box.Across(128), _place.At(30, 0, 210, 128), _prize.Build(Box.Fill(left: 240, right: 24), Pack.End)).With(this);

    void IRow<WeeklyReward>.Show(WeeklyReward item) => Init(item);
}
