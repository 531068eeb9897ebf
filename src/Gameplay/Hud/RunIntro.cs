using System.Collections;
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Fills the time before the first ring appears with the level's name, large above the core, and the number of its rings. Then the name
/// moves to its place at the top.
/// </summary>
public sealed class RunIntro : Component
{
    const float NameSize = 170, AboveCore = 116, Below = 132;

    /// <summary>Seconds for which the name stays when the outermost ring appears, which is often out of sight.</summary>
    const float Linger = 0.2f;

    /// <summary>Seconds in which the name moves to the top.</summary>
    const float Way = 0.5f;

    /// <summary>The progress at the top, whose first line the name becomes.</summary>
    public required LevelProgressInfo m_progress;

    readonly Label _name = (Kit.Fonts.Number(NameSize) with { IsUpperCase = true }).Lifted().Says().Shrinks(60),
        _rings = Kit.Fonts.Number(60, Palette.Foam).Lifted().Says().Shrinks(40);
    readonly CanvasGroup _group = new() { Alpha = 0, BlocksTouches = false };
    readonly SceneObject _title;
    Routine? _show;

    public RunIntro()
    {
        _title = new SceneObject("Name", Box.Of(0, 0)) { _name.In(Box.Of(1000, 210)), _rings.In(Box.On(0.5f, 0.5f, 900, 80, y: -Below)) };
        this.In(Box.Fill(), _title).With(_group);
    }

    protected override void Enable()
    {
        LevelManager.OnLevelStartAction += Begin;
        LevelManager.OnLevelStopAction += End;
    }

    protected override void Disable()
    {
        LevelManager.OnLevelStartAction -= Begin;
        LevelManager.OnLevelStopAction -= End;
        End();
    }

    void Begin()
    {
        if (LevelManager.Instance is not { } run) return;
        _show?.Stop();
        _name.Text = run.Title.Split(" · ")[0];         // without the figures that dungeons add
        _rings.Text = run.IsInfinite ? "" : Loc.Format("run_rings", run.Rings.Length);
        m_progress.Hide();
        _show = Run(Show());
    }

    void End()
    {
        if (_show is null) return;
        _show.Stop();
        _show = null;
        _group.Alpha = 0;
        m_progress.Show();
    }

    IEnumerator Show()
    {
        _group.Alpha = 1;
        _rings.Color = _rings.Style.Color;
        _title.Box!.Place = AtCore();
        _name.Object.PopIn();
        _rings.Object.PopIn(delay: 0.15f);
        yield return Wait.Seconds(LevelManager.RevealAfter + Linger);

        _rings.FadeTo(0, Motion.FadeTime);
        var (from, to, small) = (_title.Box.Place, AtTop(), m_progress.TitleSize / _name.UsedSize);
        for (var time = 0f; time < Way; time += Time.Delta)
        {
            var share = Easing.At(Ease.SineInOut, time / Way);
            _title.Box.Place = Vector2.Lerp(from, to, share);
            _title.Scale = new Vector3(float.Lerp(1, small, share));
            // The modes show other things there than their name.
            if (m_progress.Label.Text == "") _group.Alpha = 1 - share;
            yield return null;
        }
        _title.Scale = Vector3.One;
        End();
    }

    Vector2 AtCore() => (Camera.Main is { } camera ? Place(camera.WorldToScreen(Vector3.Zero)) : default) + new Vector2(0, AboveCore);

    Vector2 AtTop()
    {
        var area = m_progress.Object.Box!.OnScreen;
        return Place(new Vector3(area.Centre.X, area.Top, 0)) - new Vector2(0, m_progress.TitleSize / 2);
    }

    Vector2 Place(Vector3 pixel) => Object.Box!.FromScreen(new Vector2(pixel.X, pixel.Y)) - Object.Box.Rect.Centre ?? default;
}
