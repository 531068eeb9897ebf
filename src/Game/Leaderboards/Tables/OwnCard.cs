namespace Spindrift.Leaderboards;

/// <summary>The player's own place and points, at the foot of a table.</summary>
sealed class OwnCard : StandingView
{
    readonly Label _place = Fonts.Number(92, Palette.Saffron).Lifted().Says(align: TextAlign.Left),
        _score = Fonts.Number(46).Says(align: TextAlign.Left).Shrinks(28);

    internal SceneObject Build(Box box) => this.In(box,
        Avatar.Portrait(Box.At(0, 0, 146, 146), Palette.Saffron), _place.At(166, -4, 226, 100), _score.At(166, 96, 226, 56));

    protected override void Fill(Standing standing) => (_place.Text, _score.Text) = ($"#{standing.Place}", standing.Score);
}
