namespace Spindrift.Meta;

/// <summary>
/// After a run: what it has brought, and the way on. A won run is celebrated with confetti and warm light, a lost one ends quietly.
/// </summary>
public sealed class RunEndScreen() : UIDisplayElement(BehaviourElements.EndOfLevel)
{
    /// <summary>Seconds in which the last moment of the run is still seen.</summary>
    const float AfterVictory = 0.9f, AfterLoss = 0.4f;

    /// <summary>A finger that still played presses nothing.</summary>
    const float TouchesAfter = 0.25f;

    /// <summary>The player goes on.</summary>
    public Action? Continued;

    public Func<bool> IsWon = static () => LevelManager.Instance is { } run && run.CurrentRingID >= run.Rings.Length;

    readonly Label _title = Type.Display(140).Lifted().Says().Shrinks(60);
    readonly PushButton _next = new() { IsDisplay = true, TextSize = 84, Breathes = true };
    readonly CanvasGroup _touches = new();
    readonly ParticleSystem _left = Paper.Cannon(), _right = Paper.Cannon(), _falling = Paper.Sinking();
    readonly RaysFace _rays = new() { Color = Palette.Saffron.Fade(0.15f), IsLight = true, Count = 13, Length = 1300 };
    readonly SunFace _sun = new();
    SceneObject _panel = null!;

    public void Continue() => Events.Tell(Continued);

    protected override void Wake()
    {
        base.Wake();
        _next.Clicked = Continue;
        _panel = HudScene.Results();
        _panel.Add(_title.In(Box.On(0.5f, 1, 1000, 170, y: 82)));
        _panel.Add(_next.In(Box.On(0.5f, 0, 620, 168, y: 122)));
        Object.Add(new DimFace().In(Box.Fill()));
        Object.Add(_sun.In(Box.Of(0, 0)));
        Object.Add(_rays.In(Box.Of(0, 0)));
        Object.Add(_falling.In(Box.On(0.5f, 0.5f, 0, 0, y: 500)));
        // A little below the middle, since the title stands above the panel.
        Object.Add(new SceneObject("Panel", Box.On(0.5f, 0.5f, 0, 0, y: -60)) { _touches, _panel });
        Object.Add(Cannon(_left, x: -560, angle: 52));
        Object.Add(Cannon(_right, x: 560, angle: 94));
    }

    protected override IEnumerator ShowElementCoroutineProtected(CanvasGroup canvasGroup, float time)
    {
        var isWon = IsWon();
        _touches.BlocksTouches = false;
        _sun.Enabled = _rays.Enabled = _falling.Enabled = isWon;
        _title.Color = isWon ? Palette.Saffron : Palette.Foam;
        _title.Text = Loc.Get(isWon ? "run_end_won" : "run_end_lost");
        _next.Text = Loc.Get(isWon ? "run_end_next" : "run_end_again");
        yield return Wait.RealSeconds(isWon ? AfterVictory : AfterLoss);

        if (isWon) Celebrate();
        _panel.PopIn();
        _title.Object.PopIn(delay: 0.12f);
        yield return Fade(canvasGroup, 1, time);
        yield return Wait.RealSeconds(TouchesAfter);
        _touches.BlocksTouches = true;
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

    /// <summary>Light behind the panel.</summary>
    sealed class SunFace : Drawable
    {
        protected override void Draw(Painter painter) => painter.Glow(Object.Box!.Rect.Centre, 1500, Paint.Light(Palette.SaffronLo, 0.6f));
    }
}
