/*
 * Opens a window on one rival and fills it from the league entry. Show passes a callback to the
 * factory, which hands the window to Setup. Setup sends the name, place and score to the nested
 * Face, and the ball, cards and damage to the panel's own parts. Each card is a BoostCardView made
 * by the row list.
 */
using System.Globalization;

namespace Spindrift.Leaderboards;

/// <summary>Shows a rival's ball, cards and damage.</summary>
public sealed class BotProfilePanel : UIDisplayWindow
{
    readonly Face _face = new();
    readonly Image _ballSkin = new() { TakesTouches = false };
    readonly Label _dps = Fonts.Number(64, Palette.White).Says(align: TextAlign.Left);
    readonly Rows<Sprite> _cards = new(static _ => new BoostCardView().Build());

    /// <summary>
    /// The cast also covers a null window, which the factory passes where the league has no
    /// windows; nothing happens then.
    /// </summary>
    public static void Show(LeaderboardEntry entry) =>
        LeaderboardsPopupFactory.Show(LeaderboardsPopups.Profile, window => (window as BotProfilePanel)?.Setup(entry));

    public void Setup(LeaderboardEntry entry)
    {
        // The loadout may be null. The ball is then hidden, the row of cards is empty and the
        // damage reads 0.
        var loadout = entry.showcaseLoadout;
        _face.Show(LeaderboardEntryView.StandingOf(entry));
        (_ballSkin.Sprite, _ballSkin.Enabled) = (loadout?.ballSkin, loadout?.ballSkin != null);
        // OfType drops null sprites, so an empty slot leaves no blank card.
        _cards.Items = [.. loadout?.boostCard.OfType<Sprite>() ?? []];
        // The invariant culture keeps the number's format the same whatever the device's language.
        _dps.Text = (loadout?.displayDps ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 50, Panels.Margin, 56), spacing: 24,
        _face.Build(),
        new WellFace().In(Box.Across(150),
            _ballSkin.At(28, 20, 110, 110),
            Fonts.Action(32, Palette.Foam).Says(align: TextAlign.Left).Shrinks(24).At(166, 18, 600, 44).Key("lb_profile_dps"),
            _dps.At(166, 60, 600, 74)),
        Fonts.Action(36, Palette.Foam).Says().In(Box.Across(48)).Key("lb_profile_cards"),
        new Row { Spacing = 12 }.In(Box.Across(BoostCardView.Size)).With(_cards)).Closable(HideWindow);

    sealed class Face : StandingView
    {
        readonly GlowFace _glow = new() { Blur = 70 };
        readonly Label _name = NameLabel(Fonts.Display(80, Palette.White).Lifted(), TextAlign.Centre),
            _place = Fonts.Number(64).Lifted().Says(), _score = Fonts.Number(56, Palette.Foam).Says();
        readonly SceneObject _vip = new Icon(Icons.Vip).In(Box.Of(72, 72));

        /// <summary>
        /// Fill uses the portrait's frame without a null check, so the face has to be built before
        /// a standing is shown.
        /// </summary>
        internal SceneObject Build() => this.In(Box.Across(460),
            _glow.At(284, 10, 240, 240), Avatar.Portrait(Box.At(274, 0, 260, 260)),
            new Row { Spacing = 20 }.At(0, 282, Panels.Inner, 96,
                _name.In(Box.Of(0, 96)).With(new TextMaxWidthFitter { MaxWidth = 700 }), _vip),
            new Row { Spacing = 30 }.At(0, 380, Panels.Inner, 76, _place.In(Box.Fit()), _score.In(Box.Fit())));

        protected override void Fill(Standing standing)
        {
            // The place sets one colour for the number, the rim and the glow, the last at 35
            // percent strength.
            var color = _place.Color = Avatar.Frame!.Rim = Places.ColorOf(standing.Place);
            (_glow.Color, _vip.ActiveSelf) = (color.Fade(0.35f), standing.IsVip);
            (_name.Text, _place.Text, _score.Text) = (standing.Name, $"#{standing.Place}", standing.Score);
        }
    }
}

/// <summary>One of a rival's cards.</summary>
public sealed class BoostCardView : Component, IRow<Sprite>
{
    /// <summary>
    /// The panel also uses this as the height of the card row, so the row follows a change of size.
    /// </summary>
    internal const float Size = 124;

    public readonly Image Image = new() { TakesTouches = false };

    /// <summary>
    /// Attaching this component to the tile puts the IRow receiver on the object that the row list
    /// gets.
    /// </summary>
    internal SceneObject Build() => new TileFace().In(Box.Of(Size, Size), Image.In(Box.Of(96, 96))).With(this);

    void IRow<Sprite>.Show(Sprite item) => Image.Sprite = item;
}
