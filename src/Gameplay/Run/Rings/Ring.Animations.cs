using System.Collections;
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A ring's animations: it appears, vanishes, recoils from hits and can highlight itself.</summary>
public sealed partial class Ring
{
    const float FadeInSpeed = 5, HitSpeed = 5, HitPush = 0.075f;
    const float ShutScale = 0.3f, SnapSeconds = 0.09f;
    const float BreakSwell = 1.35f, FadeOutSeconds = 0.08f;

    Routine? _fade;
    bool _appears;
    Vector3 _hitOffset;
    float _hitShare = 1;

    public void SetGateHighlight(bool highlight)
    {
        if (_gateHighlight == highlight) return;
        _gateHighlight = highlight;
        if (!highlight && IsActive) _line.Width = _initialWidth;
    }

    public void UpdateGateHighlight()
    {
        if (!_gateHighlight || !IsActive) return;
        _line.Width = _initialWidth * (1 + 0.4f * (0.5f + 0.5f * (float)Math.Sin(8 * Time.Now)));
    }

    /// <summary>Makes the ring appear after a delay in seconds.</summary>
    public void ResetVisual(float delay)
    {
        SetVisible(true);
        _line.Width = 0;
        IsActive = _bombActivated = _bombHit = false;
        _colors.Show(_line, RingStatusType.BASE);
        _view.Position = Vector3.Zero;
        StopFade();
        _appears = true;
        _fade = Run(Appear(delay));
    }

    public void HideSoftly(float delay)
    {
        IsActive = _bombActivated = _bombHit = false;
        StopFade();
        _fade = Run(Disappear(delay));
    }

    /// <summary>Shows the ring snapping shut on the ball, or open again. Its radius stays the same.</summary>
    public void Snap(bool shut) => _view.ScaleTo(shut ? ShutScale : 1, SnapSeconds).Ease(Ease.QuadIn).Unscaled();

    /// <summary>Ends the recoil from a hit.</summary>
    public void StopAnimation()
    {
        if (_hitShare < 1) Flinch(1);
    }

    protected override void Update()
    {
        if (_hitShare < 1) Flinch(MathF.Min(1, _hitShare + HitSpeed * Time.Delta));
    }

    void StartFlinch(Vector3 direction)
    {
        _hitOffset = new Vector3(direction.X, direction.Y, 0) * HitPush;
        Flinch(0);
    }

    /// <summary>Shows the recoil from a hit: pushed away and pale at 0, back in place and in colour at 1.</summary>
    void Flinch(float share)
    {
        _hitShare = share;
        if (!_bombActivated) _colors.Flash(_line, RingStatus, share);
        _view.Position = _hitOffset * (1 - share);
        SetFlash(1 - share);
    }

    /// <summary>Lights up the whole line, if its material can.</summary>
    void SetFlash(float strength)
    {
        if (_line.Material.Live()?.Properties.Has(RingMaterial.Flash) != true) return;
        _line.Block ??= new PropertyBlock();
        _line.Block.Set(RingMaterial.Flash, Math.Clamp(strength, 0, 1));
    }

    IEnumerator Appear(float delay)
    {
        yield return Wait.Seconds(delay);
        Active(true);
        Object.Angles = _initialRotation;
        var small = _initialScale - new Vector3(0.5f);
        for (var share = 0f; share < 1;)
        {
            share = MathF.Min(1, share + FadeInSpeed * Time.Delta);
            Object.Scale = Vector3.Lerp(small, _initialScale, share);
            _line.Width = _initialWidth * share;
            yield return null;
        }
        IsDirty = _appears = false;
        _fade = null;
    }

    IEnumerator Disappear(float delay)
    {
        yield return Wait.Seconds(delay);
        var width = _line.Width;
        for (var time = 0f; time < 1;)
        {
            time += Time.Delta;
            _line.Width = width * (1 - MathF.Min(1, time));
            yield return null;
        }
        Active(false);
        _fade = null;
    }

    /// <summary>Takes a broken ring out of play. For a moment it is still seen, swollen and white as from a hit, while it fades.</summary>
    void GoOut()
    {
        StopFade();
        Active(false);
        _line.Enabled = true;
        StartFlinch(Vector3.Zero);
        _fade = Run(Fade());
    }

    IEnumerator Fade()
    {
        var width = _line.Width;
        for (var time = 0f; time < FadeOutSeconds; time += Time.Delta)
        {
            var share = time / FadeOutSeconds;
            _line.Width = width * BreakSwell * (1 - share * share);
            yield return null;
        }
        (_line.Enabled, _line.Width) = (false, width);
        _fade = null;
    }

    void StopFade()
    {
        _fade?.Stop();
        _fade = null;
        _appears = false;
    }
}
