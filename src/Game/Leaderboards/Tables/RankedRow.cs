/*
 * Shows one standing as a row with place, portrait, name and VIP mark on the left, and lead, score
 * and optional extras on the right. Build lays the parts out once; the inherited Show then calls
 * Fill for each player, so Fill has to set everything that depends on the player.
 */
namespace Spindrift.Leaderboards;

/// <summary>
/// A row of a table: <c>new Column { Spacing = RankedRow.Gap }.In(box).Rows(standings, _ => new RankedRow().Build())</c>.
/// </summary>
public sealed class RankedRow : StandingView
{
    public const float Height = 88, Gap = 14;

    readonly RowFace _face = new();
    readonly Label _place = Fonts.Number(46).Says(align: TextAlign.Left).Shrinks(26), _name = NameLabel(Fonts.Action(38), TextAlign.Left),
        _score = Fonts.Number(44).Says(), _lead = Fonts.Number(34, Palette.MintHi).Says();
    readonly SceneObject _vip = new Icon(Icons.Vip).In(Box.Of(48, 48)),
        _glow = new GlowFace { Color = Palette.Saffron.Fade(0.3f), Radius = 25, Blur = 24 }.In(Box.Fill());
    /// <summary>
    /// The radius far exceeds the pill's height of 52, which is meant to give it fully round ends.
    /// </summary>
    readonly WellFace _leadPill = new() { Radius = 1000, Line = Palette.MintLo };

    /// <summary>A few characters in a pill before the score, such as "+70". Cleared when another player is shown.</summary>
    public string Lead
    {
        // The label itself stores the value, and an empty one also hides the pill. Set it after
        // Show, as Fill empties it.
        get => _lead.Text;
        set => (_lead.Text, _leadPill.Object.ActiveSelf) = (value, value != "");
    }

    /// <param name="end">Objects placed after the score, such as a prize.</param>
    public SceneObject Build(params SceneObject[] end)
    {
        _lead.Margins = new Insets(18, 0, 18, 0);
        return Pressable(Box.Across(Height),
            _glow,
            _face.In(Box.Fill()),
            _place.At(26, 0, 92, Height),
            Avatar.Portrait(Box.At(126, 9, 70, 70)),
            new Row { Spacing = 18, Pack = Pack.Start }.In(Box.Fill(left: 214),
                _name.In(Box.Of(0, Height)).With(new TextMaxWidthFitter { MaxWidth = end.Length > 0 ? 270 : 330 }), _vip),
            new Row { Spacing = 26, Pack = Pack.End }.In(Box.Fill(right: 30),
            [
                _leadPill.In(new Box { FitsWidth = true, SizeDelta = new(0, 52) }, _lead.In(Box.Fit())).With(new Row()),
                _score.In(Box.Fit()), .. end,
            ]));
    }

    protected override void Fill(Standing standing)
    {
        // One flag drives both the face and the glow, so a reused row loses its highlight with the
        // next player.
        var isOwn = _face.IsOwn = _glow.ActiveSelf = standing.IsOwn;
        // Places below 1 stand for no place and show a dash.
        _place.Text = standing.Place < 1 ? "—" : $"#{standing.Place}";
        (_name.Text, _score.Text, Lead) = (standing.Name, standing.Score, "");
        // The player's own row keeps the medal colour in the first three places: own place 2 is
        // ice, own place 7 saffron, and another player's place 7 white.
        _place.Color = isOwn && standing.Place > 3 ? Palette.Saffron : Places.ColorOf(standing.Place);
        (_score.Color, Avatar.Frame!.Rim) = isOwn ? (Palette.White, Palette.Saffron) : (Palette.Foam, Palette.Abyss5);
        _vip.ActiveSelf = standing.IsVip;
    }
}
