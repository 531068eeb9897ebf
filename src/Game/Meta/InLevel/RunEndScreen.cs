using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>
/// Shows the results of a run and the button that continues. A won run is celebrated with confetti and warm light, a lost one ends quietly.
/// </summary>
public sealed class RunEndScreen() : UIDisplayElement(BehaviourElements.EndOfLevel)
{
    /// <summary>Seconds during which the last moment of the run stays visible.</summary>
    const float AfterVictory = 0.9f, AfterLoss = 0.4f;

    /// <summary>Seconds without touches, so that a finger that was still playing presses nothing.</summary>
    const float TouchesAfter = 0.6f;

    const float CountTime = 0.9f;

    /// <summary>Called when the player continues, after the chests if there are any.</summary>
    public Action? Continued;

    /// <summary>Returns the rings and keys of the run, which <see cref="GameStats"/> does not contain.</summary>
    public Func<(int Rings, int Keys)> Outcome =
        static () => LevelManager.Instance is { } run ? (run.Rings.Length, run.KeysCollected) : default;

    readonly Label _title = Fonts.Display(124).Lifted().Says().Shrinks(60), _passed = Fonts.Number(200).Lifted().Says().Shrinks(100),
        _rings = Fonts.Label(36, Palette.Foam).Lifted().Says().Shrinks(), _keys = Fonts.Number(96, Palette.White).Lifted().Says();

    readonly PushButton _next = new() { IsDisplay = true, TextSize = 84, IconSize = 112, Breathes = true };
    readonly CanvasGroup _touches = new();
    readonly ParticleSystem _left = Paper.Cannon(), _right = Paper.Cannon(), _falling = Paper.Sinking();
    readonly RaysFace _rays = new() { IsLight = true, Count = 13, Length = 1300 };
    readonly SunFace _sun = new();
    SceneObject _panel = null!;
    GameStats _stats = null!;
    DialFace _dial = null!;

    bool IsWon => _stats.Shown.Share >= 1;

    public void Continue()
    {
        if (PickChestWindow.Instance is not { } chests)
        {
            Events.Tell(Continued);
            return;
        }
        chests.OpenChestWindow(IsWon ? Loc.Format("run_end_cleared", _stats.Shown.Stage) : Loc.Get("run_end_spoils"), Continued);
        HideElement();
    }

    protected override void Wake()
    {
        base.Wake();
        _next.Clicked = Continue;
        _panel = HudScene.Results();
        (_stats, _dial) = (_panel.Get<GameStats>()!, _panel.GetBelow<DialFace>(inactive: true)!);
        _dial.Object.Add([_passed.At(110, 160, 300, 200), _rings.At(135, 352, 250, 50)]);
        _stats.m_earnedCoins.Object.Parent!.Add(_keys.In(Box.Fit()));
        _panel.Add(_title.In(Box.On(0.5f, 1, 1000, 150, y: 330)));
        _panel.Add(_next.In(Box.On(0.5f, 0, 700, 172, y: 140)));
        Object.Add(new DimFace().In(Box.Fill()));
        Object.Add(_sun.In(Box.Of(0, 0)));
        Object.Add(_rays.In(Box.Of(0, 0)));
        Object.Add(_falling.In(Box.On(0.5f, 0.5f, 0, 0, y: 500)));
        Object.Add(Cannon(_left, x: -560, angle: 52));
        Object.Add(Cannon(_right, x: 560, angle: 94));
        // The panel is below the centre, since the dial and the title stand above it.
        Object.Add(new SceneObject("Panel", Box.On(0.5f, 0.5f, 0, 0, y: -190)) { _touches, _panel });
    }

    protected override IEnumerator ShowElementCoroutineProtected(CanvasGroup canvasGroup, float time)
    {
        var isWon = IsWon;
        _touches.BlocksTouches = false;
        _sun.Enabled = _falling.Enabled = isWon;
        _rays.Color = isWon ? Palette.Saffron.Fade(0.22f) : Palette.Abyss5.Fade(0.3f);
        _sun.Object.Box!.Place = _rays.Object.Box!.Place = _panel.Parent!.Box!.Place + new Vector2(0, _panel.Box!.Size.Y / 2);
        _title.Color = isWon ? Palette.Saffron : Palette.Foam;
        _title.Text = Loc.Get(isWon ? "run_end_won" : "run_end_lost");
        (_next.Text, _next.Icon) = PickChestWindow.Instance is null
            ? (Loc.Get("run_end_next"), "")
            : (Loc.Get("run_end_chests"), ChestGroupButton.Pictures(Resolver.Need<ChestHaul>().FreeChest.Type).Closed);
        yield return Wait.RealSeconds(isWon ? AfterVictory : AfterLoss);

        if (isWon) Celebrate();
        _panel.PopIn();
        _title.Object.PopIn(delay: 0.12f);
        CountUp();
        yield return Fade(canvasGroup, 1, time);
        yield return Wait.RealSeconds(TouchesAfter);
        _touches.BlocksTouches = true;
    }

    /// <summary>Counts up the numbers while the ball runs around the dial to the reached progress. The cards follow.</summary>
    void CountUp()
    {
        var (_, share, best, coins) = _stats.Shown;
        var (rings, keys) = Outcome();
        (_dial.From, _dial.To, _passed.Color) = IsWon
            ? (Palette.Rose, Palette.Saffron, Palette.SaffronHi)
            : (Palette.Violet, Palette.Azure, Palette.AzureHi);
        _dial.Best = best;
        _stats.m_highestProgressNumber.Color = share > 0 && share >= best ? Palette.SaffronHi : Palette.Mist;
        _rings.Text = Loc.Format("run_end_rings", rings);
        _keys.Object.ActiveSelf = keys > 0;
        Show(0);
        Object.Count(0, 1, CountTime, Show).After(0.15f).Ease(Ease.SineOut).Unscaled().Then(() =>
        {
            Swell.Play(_passed.Object);
            if (coins > 0) Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Coin);
        });
        for (var i = 0; i < _stats.m_abilitiesStats.Length; i++)
        {
            var row = _stats.m_abilitiesStats[i].Object;
            (row.Get<CanvasGroup>() ?? row.AddNew<CanvasGroup>()).Fade(visible: true).From(0).After(0.25f + 0.1f * i);
        }

        void Show(float counted)
        {
            _dial.Share = share * counted;
            _passed.Text = $"{MathF.Round(rings * _dial.Share)}";
            _keys.Text = $"<sprite=3>{MathF.Round(keys * counted)}";
            _stats.ShowCoins((int)MathF.Round(coins * counted));
        }
    }

    void Celebrate()
    {
        _left.Play();
        _right.Play();
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);
        Resolver.Find<IVibrationSystem>()?.PlayVibration(VibrationPresetType.Success);
    }

    static SceneObject Cannon(ParticleSystem burst, float x, float angle)
    {
        var o = burst.In(Box.On(0.5f, 0, 0, 0, x));
        o.Angle = angle;
        return o;
    }

    /// <summary>Draws the light behind the panel.</summary>
    sealed class SunFace : Drawable
    {
        protected override void Draw(Painter painter) => painter.Glow(Object.Box!.Rect.Centre, 1500, Paint.Light(Palette.SaffronLo, 0.6f));
    }
}
