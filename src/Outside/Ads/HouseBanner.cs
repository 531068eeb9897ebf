/*
 * Stacks one line per advertiser in the same strip and makes one of them visible through its
 * opacity. HouseAds creates the banner once with Make, which leaves it inactive, and then calls
 * Show and Hide. Those switch IsShown and the blocking of touches at once, while Update fades the
 * strip over the following frames. _story and _time hold whose turn it is and how long it has
 * lasted.
 */
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>An ad strip at the bottom of the window, above every scene, in which the advertisers take turns.</summary>
public sealed class HouseBanner : Component
{
    public const float Height = 120;

    /// <summary>
    /// In seconds. A turn includes both fades, so a line is fully opaque for 30 - 2 * 0.4 = 29.2 of
    /// them.
    /// </summary>
    const float Turn = 30, Change = 0.4f;

    readonly CanvasGroup _strip = new() { Alpha = 0 };
    /// <summary>
    /// In the order of Tradesman.All, because Make pairs lines and groups by index.
    /// </summary>
    readonly CanvasGroup[] _lines = Array.ConvertAll(Tradesman.All, static _ => new CanvasGroup());
    int _story;
    float _time;

    public bool IsShown { get; private set; }

    internal static HouseBanner Make()
    {
        var banner = new HouseBanner();
        var root = new SceneObject("Banner", Box.Fill())
        {
            new Canvas { Order = 90 }, banner._strip, banner,
            new BannerFace().In(Box.FromBottom(Height), [.. Tradesman.All.Select((man, i) => Line(man).With(banner._lines[i]))]),
        };
        (root.OutlivesScenes, root.ActiveSelf) = (true, false);
        Game.Current.Root.Add(root);
        return banner;
    }

    /// <summary>
    /// Starting at Change skips the line's own fade: min(0.4, 29.6) / 0.4 is 1, so only the strip
    /// fades in.
    /// </summary>
    internal void Show(int story)
    {
        (_story, _time) = (story, Change);
        Show();
    }

    /// <summary>Shows the last advertiser again.</summary>
    internal void Show()
    {
        IsShown = _strip.BlocksTouches = true;
        Object.ActiveSelf = true;
        Update();
    }

    internal void Hide() => IsShown = _strip.BlocksTouches = false;

    protected override void Update()
    {
        _strip.Alpha = Math.Clamp(_strip.Alpha + (IsShown ? 1 : -1) * Time.UnscaledDelta / Motion.FadeTime, 0, 1);
        // Waits for the fade to finish. Show has to activate the root again.
        if (!IsShown && _strip.Alpha == 0) Object.ActiveSelf = false;
        _time += Time.UnscaledDelta;
        // These turns are the banner's own: they neither advance the count in HouseAds nor send
        // news.
        if (_time >= Turn) (_story, _time) = (_story + 1, 0);
        // Opacity rises and falls at the ends of a turn: 0.1 / 0.4 = 0.25 at 0.1 seconds, and 0.2
        // / 0.4 = 0.5 at 29.8.
        for (var i = 0; i < _lines.Length; i++)
            _lines[i].Alpha = i == _story % _lines.Length ? MathF.Min(1, MathF.Min(_time, Turn - _time) / Change) : 0;
    }

    static SceneObject Line(Tradesman man) => new(man.Name, Box.Of(Screen.CanvasWidth, Height))
    {
        new MedallionFace { Color = Palette.Lamp, Width = 6 }.At(34, 16, 92, 92, new Icon(man.Icon).In(Box.Of(54, 54))),
        Fonts.Label(38, Palette.SaffronHi).Says(align: TextAlign.Left).Shrinks().At(150, 16, 730, 48).Key(man.Name),
        Fonts.BodyLight(32, Palette.Lamp).Says(align: TextAlign.Left).Shrinks(24).At(150, 66, 896, 40).Key(man.Text),
        Fonts.Label(32, Palette.VioletHi).Says(align: TextAlign.Right).Shrinks(24).At(890, 18, 156, 34).Key("house_ad_mark"),
    };

    /// <summary>Draws the banner. It takes touches, so that nothing behind it is pressed by accident.</summary>
    sealed class BannerFace : Drawable
    {
        static readonly Paint s_face = new(Color.Hex("#2E2670"), Color.Hex("#171B45"));

        public BannerFace() => TakesTouches = true;

        protected override void Draw(Painter painter)
        {
            var area = Object.Box!.Rect;
            painter.Fill(area, s_face);
            painter.Fill(area with { Y = area.Y + area.Height - 4, Height = 4 }, Palette.VioletLo);
        }
    }
}
