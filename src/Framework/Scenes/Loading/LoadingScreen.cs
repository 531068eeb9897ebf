using System.Numerics;

namespace Spindrift.Framework;

/// <summary>The loading screen: a ring for each block of stages and, after a failure, its reason and a button to continue.</summary>
public sealed class LoadingScreen : Component
{
    /// <summary>
    /// How fast the ball approaches the actual progress, per second, during loading and at its end; and the seconds in which the screen
    /// disappears.
    /// </summary>
    const float Eagerness = 14, LastEagerness = 40, LeavesIn = 0.3f;

    const float TitleSize = 176;

    /// <summary>Size of the lobby's title, and its distance above this one.</summary>
    const float NextTitleSize = 124, NextTitleAbove = 60;

    readonly LoaderView _view;
    readonly CanvasGroup _group = new();
    readonly ProgressRings _rings = new(LoadingBlocks.Count);
    readonly RaysFace _rays = new() { Count = 13, From = 300, Length = 1250, Color = Palette.Abyss5.Fade(0.3f) };
    readonly SceneObject _title = Fonts.Display(TitleSize).Lifted().Says("Spindrift").At(40, 170, 1000, 200);
    readonly Label _percent = Fonts.Number(126, Palette.White).Lifted().Says().Shrinks();
    SceneObject? _failure;
    int _shown = -1;

    LoadingScreen(LoaderView view) => _view = view;

    public static SceneObject Build(LoaderView view)
    {
        var screen = new LoadingScreen(view);
        var root = new SceneObject("Loading", Box.Fill()) { new Canvas { Order = 95 }, screen._group, view, screen, screen.Layout() };
        root.OutlivesScenes = true;
        return root;
    }

    SceneObject Layout() => new Image { Color = Color.Clear }.In(Box.Fill(),
        new SceneObject("Content", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
        {
            new Backdrop { Arcs = 5 }.At(540, 840, 0, 0),
            _rays.At(540, 840, 0, 0),
            _title,
            _rings.At(540, 840, 0, 0),
            _percent.At(395, 750, 290, 180),
            _view.Stages,
        });

    protected override void Wake() => _view.Finished += () => Run(Leave());

    protected override void Update()
    {
        var eagerness = _view.IsFinished ? LastEagerness : Eagerness;
        _rings.Passed = float.Lerp(_rings.Passed, _view.Passed, 1 - MathF.Exp(-eagerness * Time.UnscaledDelta));
        var percent = (int)MathF.Round(100 * _rings.Passed / LoadingBlocks.Count);
        if (percent != _shown) _percent.Text = Numbers.Percent(_shown = percent);
        if (_view.Failure is null != _failure is null) ShowFailure(_view.Failure);
    }

    void ShowFailure(string? cause)
    {
        _rings.IsBroken = cause != null;
        _rays.Enabled = _percent.Enabled = cause is null;
        (_view.Stages.Get<CanvasGroup>() ?? _view.Stages.AddNew<CanvasGroup>()).Alpha = cause is null ? 1 : 0;
        if (_failure != null) Game.DestroyNow(_failure);
        _failure = cause is null ? null : Failure(cause);
        if (_failure != null) _view.Stages.Parent!.Add(_failure);
    }

    SceneObject Failure(string cause)
    {
        var isOffline = cause == LoadingStage.NoConnection;
        var title = isOffline ? Say("loading_offline_title", "No connection") : Say("loading_failed_title", "Loading failed");
        var again = new PushButton(Say("try_again", "Try again"), _view.TryAgain) { IsDisplay = true, TextSize = 64, Icon = Icons.Refresh };
        return new SceneObject("Failure", Box.Fill())
        {
            new Icon(isOffline ? "wifiOff" : Icons.Close).At(430, 730, 220, 220),
            new PanelFace().At(90, 1330, 900, 430,
                Fonts.Display(84, Palette.White).Lifted().Says(title).Shrinks(50).At(40, 24, 820, 100),
                Sentence(Say(isOffline ? "loading_offline" : cause, "The game could not load.")).At(90, 124, 720, 108),
                again.At(180, 254, 540, 132)),
        };
    }

    static Label Sentence(string text) =>
        new Label { Style = Fonts.BodyLight(38), Text = text, Align = TextAlign.Centre, Wraps = true }.Shrinks(26);

    /// <summary>Returns a text, or a fallback, since loading the texts may be what has failed.</summary>
    static string Say(string key, string otherwise) => Loc.Get(key) is var text && text != key ? text : otherwise;

    IEnumerator Leave()
    {
        _group.BlocksTouches = false;
        while (_rings.Passed < _view.Passed - 0.01f) yield return null;        // until all rings are lit
        // The title changes into that of the lobby; otherwise both would be visible for a moment.
        _title.ScaleTo(NextTitleSize / TitleSize, LeavesIn / 2).Ease(Ease.CubicOut).Unscaled();
        _title.Box.SlideTo(_title.Box!.Place + new Vector2(0, NextTitleAbove), LeavesIn / 2).Ease(Ease.CubicOut).Unscaled();
        yield return UIDisplayElement.Fade(_group, 0, LeavesIn);
        Game.Destroy(Object);
    }
}
