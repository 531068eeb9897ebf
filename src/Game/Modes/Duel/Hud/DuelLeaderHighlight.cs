/*
 * Draws the bar from the scores handed in through SetScores. Update passes them to a
 * DuelLeaderTracker, whose settled leader, not the raw share, decides which side lights up, and
 * then advances the weights, the beat clock and the shown share. Draw only reads that state, so a
 * new score takes effect over several frames. The clock is unscaled and therefore runs on while
 * the duel is paused.
 */
namespace Spindrift.Modes;

/// <summary>The bar that shows both sides' share of the points. The leader's part glows and pulses; the other is dark.</summary>
public sealed class DuelLeaderHighlight : Drawable
{
    const float FadeDuration = 0.25f, TrailingDim = 0.4f, BeatPeriod = 1.2f, BeatWidth = 0.14f, SecondBeatDelay = 0.2f,
        SecondBeatStrength = 0.6f, BeatScale = 0.35f, BeatBrighten = 0.25f, TakeoverDuration = 0.35f, TakeoverScale = 0.3f;

    /// <summary>Speed at which the divider approaches the true share, per second.</summary>
    const float Glide = 10;
    const float GlowAlpha = 0.55f, LeaderGrowth = 0.2f;

    readonly DuelLeaderTracker _tracker = new();
    /// <summary>
    /// _takeoverTime starts at its full duration, which means that no takeover is playing.
    /// </summary>
    float _playerScore, _botScore, _playerWeight, _opponentWeight, _beatTime, _takeoverTime = TakeoverDuration, _shownShare = 0.5f;

    public DuelLeader Leader => _tracker.Leader;

    /// <summary>The player's share of all points.</summary>
    public float Share => _playerScore + _botScore > 0 ? _playerScore / (_playerScore + _botScore) : 0.5f;

    public void SetScores(float player, float bot) => (_playerScore, _botScore) = (player, bot);

    public void ResetState()
    {
        _tracker.Reset();
        _playerScore = _botScore = _playerWeight = _opponentWeight = _beatTime = 0;
        (_takeoverTime, _shownShare) = (TakeoverDuration, 0.5f);
    }

    protected override void Update()
    {
        var seconds = Time.UnscaledDelta;
        // A change of leader restarts the beat, so the takeover swell and the first beat begin
        // together.
        if (_tracker.Tick(_playerScore, _botScore, seconds)) _beatTime = _takeoverTime = 0;
        var step = seconds / FadeDuration;
        // Each weight takes 0.25 s to go from 0 to 1 or back. While there is no leader both go to
        // 0, and neither side glows or is dimmed.
        _playerWeight = Math.Clamp(_playerWeight + (Leader == DuelLeader.Player ? step : -step), 0, 1);
        _opponentWeight = Math.Clamp(_opponentWeight + (Leader == DuelLeader.Opponent ? step : -step), 0, 1);
        (_beatTime, _takeoverTime) = ((_beatTime + seconds) % BeatPeriod, _takeoverTime + seconds);
        // Covers a part of the remaining gap in each frame, such as a fifth in 0.02 s. The limit
        // of 1 keeps a frame longer than 0.1 s from overshooting the true share.
        _shownShare += (Share - _shownShare) * MathF.Min(1, Glide * seconds);
    }

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var end = area.Height / 2;
        // The divider moves only between the centres of the rounded ends, so even a share of 0 or
        // 1 leaves both sides half a bar height wide.
        var split = area.X + end + (area.Width - 2 * end) * _shownShare;
        // A double beat: bumps of 0.14 s start at 0 and at 0.2 s, the second at 0.6 strength,
        // followed by rest until 1.2 s.
        var beat = Bump(_beatTime / BeatWidth) + SecondBeatStrength * Bump((_beatTime - SecondBeatDelay) / BeatWidth);
        painter.Round(area.Grown(5), end + 5, Palette.Abyss0);
        DrawSide(painter, area with { Width = split - area.X }, isPlayer: true, beat);
        DrawSide(painter, area with { X = split, Width = area.Right - split }, isPlayer: false, beat);
        var divider = new Rect(split - 6, area.Centre.Y - 40, 12, 80);
        painter.Round(divider.Grown(4), 10, Palette.Abyss0);
        painter.Round(divider, 6, Palette.White);
    }

    /// <summary>Rises and falls once while the argument goes from 0 to 1.</summary>
    static float Bump(float share) => share is >= 0 and <= 1 ? MathF.Sin(MathF.PI * share) : 0;

    void DrawSide(Painter painter, Rect area, bool isPlayer, float beat)
    {
        var tones = isPlayer ? Tones.Buy : Tones.Damage;
        var (weight, other) = isPlayer ? (_playerWeight, _opponentWeight) : (_opponentWeight, _playerWeight);
        // Multiplied by the weight below, so a side with weight 0 keeps its height. A full leader
        // is 1.2 times as high between beats and 1.55 times at the peak of the first beat.
        var growth = LeaderGrowth + BeatScale * beat + TakeoverScale * Bump(_takeoverTime / TakeoverDuration);
        var height = area.Height * (1 + weight * growth);
        area = area with { Y = area.Centre.Y - height / 2, Height = height };
        // A side narrower than its radius gets smaller corners, so that they still fit.
        var end = MathF.Min(height / 2, area.Width);
        var corners = isPlayer ? new Corners(end, 0, 0, end) : new Corners(0, end, end, 0);
        if (weight > 0)
        {
            painter.Shadow(area, end, 34, Paint.Light(tones.Base, MathF.Min(1, GlowAlpha * (0.6f + 0.8f * beat)) * weight));
            painter.Round(area.Grown(4), corners.Grown(4), Palette.Abyss0);
        }
        painter.Round(area, corners, new Paint(Lit(tones.Hi), Lit(tones.Base), 0.3f, Lit(tones.Lo)));

        // Brightness follows the side's own weight and dimming the other side's, so both change
        // smoothly when the lead passes over.
        Color Lit(Color color) => Color.Mix(Color.Mix(color, Color.White, weight * BeatBrighten * beat), color.Shade(TrailingDim), other);
    }
}
