using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>
/// One full-screen ad: a sea creature advertises its wares while a ring closes around the seconds that are left. The game is paused
/// meanwhile. Closed early, with its button or the back key, it gives no reward.
/// </summary>
public sealed class HouseAd : HouseCover
{
    public const float Length = 5;

    /// <summary>Seconds of an unrequested ad. It cannot be closed before they are over.</summary>
    public const float BreakLength = 3;

    /// <summary>Seconds for which the "reward earned" state stays visible.</summary>
    const float Farewell = 0.8f;

    /// <summary>Seconds before the ad can be closed, so that a tap meant for something else does not close it.</summary>
    const float CloseAfter = 0.25f;

    /// <summary>Called once, with whether the ad was watched to the end.</summary>
    public required Action<bool> Ended;

    /// <summary>Which of the advertisers appears; they take turns.</summary>
    public int Story;

    /// <summary>Whether this is an interstitial, which nobody requested and which gives no reward.</summary>
    public bool IsBreak;

    /// <summary>Whether the clock is stopped, to simulate a stuck ad: only <see cref="HouseCover.End"/> ends it.</summary>
    public bool IsStuck;

    readonly ClosingRing _ring = new();
    readonly Label _seconds = Fonts.Number(92).Says(), _note = Fonts.Body(38, Palette.Foam).Says();
    readonly PushButton _close = new() { Tones = Tones.Neutral, Icon = Icons.Close };
    readonly Icon _check = new(Icons.Check);
    float _time;

    float Seconds => IsBreak ? BreakLength : Length;

    bool IsWatched => _time >= Seconds;

    protected override void Wake()
    {
        var (icon, name, text) = Tradesman.Of(Story);
        _close.Clicked = Close;
        _note.Text = Loc.Get(IsBreak ? "house_ad_break" : "house_ad_stay");
        base.Wake();
        Object.Add(new NightFace().In(Box.Fill()));
        Object.Add(new SceneObject("Content", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
        {
            new RaysFace { Color = Palette.Violet.Fade(0.22f), From = 150 }.At(540, 800, 0, 0),
            new TileFace
            {
                Radius = 60, Paint = new Paint(Color.Hex("#4A3A9C"), Color.Hex("#1C2350")), Frame = Palette.VioletHi,
            }.At(130, 470, 820, 900,
                new MedallionFace { Color = Palette.Lamp, Width = 20 }.At(200, 70, 420, 420, new Icon(icon).In(Box.Of(236, 236))),
                Title(name).At(40, 520, 740, 110),
                Fonts.Body(44).Tells(Loc.Get(text), TextAlign.Centre).At(70, 660, 680, 190)),
            _ring.At(440, 1460, 200, 200, _seconds.In(Box.Fill()), _check.In(Box.Of(110, 110))),
            _note.At(60, 1690, 960, 60),
        });
        Object.Add(_close.In(Box.On(1, 1, 100, 100, -90, -94)));
        _close.Object.ActiveSelf = !IsBreak;
        _check.Enabled = false;
        Follow();
    }

    protected override void Disable()
    {
        if (!Game.IsQuitting) End();
    }

    protected override void Update()
    {
        if (IsOver || IsStuck) return;
        var wasWatched = IsWatched;
        _time += Time.UnscaledDelta;
        if (IsWatched && !wasWatched) ShowWatched();
        if (_time >= Length + Farewell) End();
        else Follow();
    }

    protected override void Close()
    {
        if (_time >= (IsBreak ? BreakLength : CloseAfter)) End();
    }

    protected override void TellEnd() => Ended(IsWatched);

    static Label Title(string key)
    {
        var title = Fonts.Display(92, Palette.SaffronHi).Lifted().Says(Loc.Get(key));
        title.SmallestSize = 40;
        return title;
    }

    void Follow()
    {
        _ring.Closed = MathF.Min(1, _time / Seconds);
        var left = (int)MathF.Ceiling(Seconds - _time);
        if (left > 0 && left != _ring.Seconds) _seconds.Text = left.ToString(System.Globalization.CultureInfo.CurrentCulture);
        _ring.Seconds = left;
    }

    void ShowWatched()
    {
        _seconds.Enabled = false;
        _check.Enabled = true;
        _check.Object.PopIn();
        _note.Text = Loc.Get(IsBreak ? "house_ad_thanks" : "house_ad_paid");
        _close.Object.ActiveSelf = IsBreak;
        if (IsBreak) _close.Object.PopIn();
    }
}
