/*
 * Draws the card of the rival just above the player. The place and name arrive through Fill with a
 * standing, but the lead does not belong to a standing, so the screen sets Gap separately after
 * binding.
 */
namespace Spindrift.Leaderboards;

/// <summary>Shows the next rival to overtake, and the points needed.</summary>
sealed class RivalCard : StandingView
{
    readonly Label _goal = Fonts.Action(32, Palette.Foam).Says(align: TextAlign.Left).Shrinks(22),
        _name = NameLabel(Fonts.Action(40), TextAlign.Left).Shrinks(26),
        _gap = Fonts.Number(62, Palette.MintHi).Lifted().Says(align: TextAlign.Right).Shrinks(30);

    /// <summary>
    /// Formatted like every score of the league rows, by the same text key.
    /// </summary>
    internal int Gap { set => _gap.Text = LeaderboardEntryView.Points(value); }

    internal SceneObject Build(Box box) => Pressable(box,
        new WellFace { Radius = 36 }.In(Box.Fill()), Avatar.Portrait(Box.At(24, 18, 110, 110)),
        _goal.At(152, 26, 220, 42), _name.At(152, 72, 220, 52), _gap.At(378, 0, 184, 146));

    protected override void Fill(Standing standing) => (_goal.Text, _name.Text) = (Loc.Format("lb_to_rank", standing.Place), standing.Name);
}
