/*
 * Turns the events of DuelLevelManager into the display at the top. Show resets the bar and scores
 * and slides the panel in when a duel is constructed, ShowScores passes new points to both Score
 * objects and the bar, and Hide ends it. Set only stores points, and LateUpdate has each Score
 * write and animate them through Step. Only the child Panel is switched off between duels, so the
 * component itself stays enabled and hears the next start.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>The scoreboard at the top of a duel: both portraits and scores, and the bar between them.</summary>
public sealed class DuelScoreboard : Component
{
    const float PunchDuration = 0.35f, PunchPeakScale = 1.5f, EntranceTime = 0.4f;

    readonly Score _you = new(Palette.MintHi, TextAlign.Left), _opponent = new(Palette.CoralHi, TextAlign.Right);
    readonly DuelPortrait _player = new(isRival: false, Box.At(32, 40, 132, 132)), _rival = new(isRival: true, Box.At(916, 40, 132, 132));
    readonly CanvasGroup _group = new() { BlocksTouches = false };
    bool _punchOnScore;

    public DuelScoreboard()
    {
        Panel = _group.In(Box.FromTop(220),
            _you.Label.In(Box.From(200, 22, 100)), _opponent.Label.In(ToLeftOf(880, 22, 100)),
            Bar.At(172, 134, 736, 48), _player.Object, _rival.Object);
        Panel.ActiveSelf = false;
        this.In(Box.Fill(), Panel);
    }

    public SceneObject Panel { get; }

    public DuelLeaderHighlight Bar { get; } = new();

    public (string Player, string Opponent) Texts => (_you.Label.Text, _opponent.Label.Text);

    /// <summary>A box as wide as its content, growing to the left.</summary>
    internal static Box ToLeftOf(float x, float y, float height)
    {
        var box = Box.From(x, y, height);
        // With the pivot on the right edge, x is where the box ends: at 880 a longer score reaches
        // further left and stays clear of the portrait at 916.
        box.Pivot = Vector2.One;
        return box;
    }

    protected override void Enable()
    {
        DuelLevelManager.OnConstructed += Show;
        DuelLevelManager.OnScoreChanged += ShowScores;
        DuelLevelManager.OnResolved += Hide;
    }

    protected override void Disable()
    {
        DuelLevelManager.OnConstructed -= Show;
        DuelLevelManager.OnScoreChanged -= ShowScores;
        DuelLevelManager.OnResolved -= Hide;
    }

    protected override void LateUpdate()
    {
        _you.Step();
        _opponent.Step();
    }

    void Show()
    {
        var level = S.DI<DuelLevelManager>();
        Panel.ActiveSelf = true;
        // Tweens left from an earlier entrance would otherwise compete with the new ones for the
        // same place.
        Panel.CancelTweens();
        Panel.Box.SlideTo(Vector2.Zero, EntranceTime).From(new Vector2(0, 220)).Ease(Ease.CubicOut).Unscaled();
        _group.FadeTo(1, EntranceTime).From(0).Unscaled();
        Bar.ResetState();
        // Clears the points of an earlier duel. Zero is never above them, so this does not set off
        // a punch.
        ShowScores(0, 0);
        // Only in this mode does a gain make the score punch.
        _punchOnScore = level?.ScoringMode == DuelScoringMode.LastHit;
        _player.ShowPlayer();
        if (level?.CurrentOpponent is { } rival) _rival.Show(rival);
        LevelProgressInfo.Instance?.Hide();
    }

    void ShowScores(float player, float bot)
    {
        _you.Set(player, _punchOnScore);
        _opponent.Set(bot, _punchOnScore);
        Bar.SetScores(player, bot);
    }

    void Hide(DuelResult result) => Panel.ActiveSelf = false;

    /// <summary>A side's score. It is written at most once per frame, however many hits there are.</summary>
    sealed class Score(Color color, TextAlign align)
    {
        /// <summary>
        /// -1 differs from the initial 0 points, so the first Step writes the text. A _punch equal
        /// to its duration means that none is playing.
        /// </summary>
        float _points, _written = -1, _punch = PunchDuration;

        internal Label Label { get; } = Fonts.Number(92, color).Lifted().Says("0", align);

        internal void Set(float points, bool punches)
        {
            // A further gain during a punch starts it afresh, while an equal or lower score leaves
            // it alone.
            if (punches && points > _points) _punch = 0;
            _points = points;
        }

        internal void Step()
        {
            // Remembers the exact points but shows them rounded down, so 99.7 reads as 99 until
            // 100 is reached.
            if (_written != _points) Label.Text = FormatCount.GetFormat(MathF.Floor(_written = _points));
            if (_punch >= PunchDuration) return;
            // Capped so that the last step lands on the end of the sine, which brings the scale
            // back to 1. Halfway, at 0.175 s, it is 1.5.
            _punch = MathF.Min(PunchDuration, _punch + Time.UnscaledDelta);
            Label.Object.Scale = new Vector3(1 + (PunchPeakScale - 1) * MathF.Sin(MathF.PI * _punch / PunchDuration));
        }
    }
}
