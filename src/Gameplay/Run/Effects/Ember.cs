using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// The ball's light while there is no ball. Before play it gathers in the core as the rings appear, and grows into the ball. When the ball
/// is lost, it runs out through the rings and leaves the field dark; when no ring is left, it flies away.
/// </summary>
public sealed class Ember : Drawable
{
    /// <summary>The size of the spark before it grows, as a share of the ball's.</summary>
    const float FirstSpark = 0.2f, Spark = 0.5f;

    /// <summary>The strength with which the gathering light reaches the rings.</summary>
    const float Glimmer = 0.5f;

    /// <summary>Seconds for which the light waits for the ball. It never comes if the run was stopped meanwhile.</summary>
    const float Patience = 0.2f;

    const float RunOutSeconds = 0.45f, FarthestReach = 9;

    /// <summary>The seconds of the flight out of sight, its first speed in units per second, and half of its acceleration.</summary>
    const float AwaySeconds = 1.1f, AwaySpeed = 7, AwayGain = 14;

    const float Darkness = 0.62f, DarkenSeconds = 0.5f, LightenSeconds = 0.3f;

    sealed class Shared
    {
        public Ember? Instance;
    }

    enum Stage
    {
        Resting,
        Kindling,
        RunningOut,
        FlyingAway,
    }

    /// <summary>The toothed circles that light up with it.</summary>
    public required CoreLook[] m_core;

    readonly BallLook _ball = new();
    readonly Lantern _light = new();
    readonly SceneObject _place;
    readonly float _ballSize, _reach;
    float[] _coreAlpha = [];
    Stage _stage;
    float _time, _gather, _grow, _dark;
    bool _isOut;
    Vector3 _from, _way;

    public Ember()
    {
        _place = new SceneObject("Ember", scale: PlayerController.StartScale) { _ball, _light };
        (_ballSize, _reach) = (_ball.Radius, _light.Reach);
        (Sorting, Order) = (SortingLayer.Effects, -10);
    }

    public static Ember? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Lets the light gather for some seconds, and then grow into the ball.</summary>
    public void Kindle(float gather, float grow)
    {
        (_gather, _grow) = (MathF.Max(gather, 0.01f), grow);
        Begin(Stage.Kindling, Vector3.Zero, side: null);
    }

    /// <summary>Lets the light of a lost ball run out.</summary>
    public void RunOut(Vector3 from, Color? side)
    {
        _isOut = true;
        Begin(Stage.RunningOut, from, side);
    }

    /// <summary>Lets the light of a free ball fly out of sight.</summary>
    public void FlyAway(Vector3 from, Vector3 velocity, Color? side)
    {
        (_from, _way) = (from, velocity.LengthSquared() < 1e-4f ? Vector3.UnitY : Vector3.Normalize(velocity));
        Begin(Stage.FlyingAway, from, side);
    }

    /// <summary>Leaves the field to a ball that shines itself.</summary>
    public void GiveWay()
    {
        _isOut = false;
        Rest();
        ShowCore(1);
    }

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        _coreAlpha = [.. m_core.Select(static core => core.Alpha)];
        Object.Add(_place);
        Rest();
    }

    protected override void Enable() => LevelManager.OnLevelStartAction += Prepare;

    protected override void Disable() => LevelManager.OnLevelStartAction -= Prepare;

    protected override void Update()
    {
        var dark = _isOut ? 1f : 0;
        if (_dark != dark)
            _dark = Math.Clamp(_dark + (_isOut ? Time.Delta / DarkenSeconds : -Time.Delta / LightenSeconds), 0, 1);
        if (_stage == Stage.Resting) return;
        _time += Time.Delta;
        Show();
    }

    /// <summary>Draws the darkness, above the rings and below sparks.</summary>
    protected override void Draw(Painter painter)
    {
        if (_dark <= 0) return;
        painter.Place = Matrix3x2.Identity;
        painter.Fill(new Rect(0, 0, Screen.Width, Screen.Height), Ink.Pack(Palette.Abyss0, Darkness * _dark * painter.Alpha));
    }

    void Prepare()
    {
        (_isOut, _dark) = (false, 0);
        Rest();
        ShowCore(0);
    }

    void Begin(Stage stage, Vector3 at, Color? side)
    {
        (_stage, _time) = (stage, 0);
        _place.WorldPosition = at;
        _place.ActiveSelf = true;
        _ball.Tint = side ?? Color.White;
        _light.Color = DuelSideTint.Toward(Lantern.Warm, side);
        Show();
    }

    void Rest()
    {
        _stage = Stage.Resting;
        _place.ActiveSelf = false;
    }

    void Show()
    {
        var seconds = _stage switch
        {
            Stage.Kindling => _gather + _grow + Patience,
            Stage.FlyingAway => AwaySeconds,
            _ => RunOutSeconds,
        };
        if (_time >= seconds) Rest();
        else if (_stage == Stage.Kindling) ShowKindling(MathF.Min(1, _time / _gather), Math.Clamp((_time - _gather) / _grow, 0, 1));
        else if (_stage == Stage.FlyingAway) ShowFlyingAway();
        else ShowRunningOut(_time / seconds);
    }

    void ShowKindling(float gathered, float grown)
    {
        _ball.Radius = _ballSize * float.Lerp(float.Lerp(FirstSpark, Spark, gathered), 1, Easing.At(Ease.BackOut, grown));
        _light.Reach = _reach;
        _light.Strength = float.Lerp(Glimmer * gathered, 1, grown);
        ShowCore(gathered);
    }

    void ShowRunningOut(float share)
    {
        _ball.Radius = 0;
        _light.Reach = float.Lerp(_reach, FarthestReach, Easing.At(Ease.QuadOut, share));
        _light.Strength = 1 - share;
    }

    void ShowFlyingAway()
    {
        _place.WorldPosition = _from + _way * (_time * (AwaySpeed + AwayGain * _time));
        _ball.Radius = _ballSize * (1 + 0.6f * _time);
        (_light.Reach, _light.Strength) = (_reach, 1);
    }

    void ShowCore(float share)
    {
        for (var i = 0; i < m_core.Length; i++) m_core[i].Alpha = _coreAlpha[i] * share;
    }
}
