using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>
/// The buttons at one side of the lobby, three visible at a time. If there are more, an arrow below them shows the next three, and after
/// the last the first again. The arrow carries the mark of the hidden buttons. Finger and wheel scroll the column too.
/// </summary>
public sealed class SideColumn : Component
{
    const float Top = 285, Width = 200, Step = 190 + LobbyLayers.SideGap, Page = 3 * Step, Height = Page - 5;
    const float TurnTime = 0.35f, MostOutward = 120;

    public readonly PushButton More = new() { Tones = Tones.Neutral, Lip = 7, Radius = 26 };

    readonly ScrollView _view;
    readonly Icon _arrow = new(Icons.ArrowR);
    readonly Badge _mark = new();
    readonly List<SideButton> _buttons = [];
    readonly float _outward;
    float _knownHeight;

    SideColumn(SceneObject column, float outward) =>
        (_view, _outward, More.Clicked) = (new ScrollView { Content = column }, outward, Turn);

    /// <summary>The offset at which the last button is the lowest. What follows it in the column may be empty, but has its gap.</summary>
    float End => MathF.Round(_view.Furthest.Y / Step) * Step;

    bool IsAtEnd => _view.Offset.Y > End - Step / 2;

    /// <summary>Whether the picture of the button is visible in the column.</summary>
    public bool Shows(SideButton button) => button.IsOn && _view.Object.Box!.OnScreen.Contains(button.Object.Box!.OnScreen.Centre);

    internal static SceneObject Build(LobbyLayers lobby, LobbySide side)
    {
        var (column, isLeft) = (lobby.Side(side), side == LobbySide.Left);
        var self = new SideColumn(column, isLeft ? -1 : 1);
        return self.In(Box.Fill(), new SceneObject("Place", Box.At(isLeft ? -10 : 890, Top, Width, Height + 90))
        {
            self._view.At(0, 0, Width, Height, column),
            new SceneObject("More", Box.At(40, Height + 10, 120, 72))
            {
                self.More.In(Box.Fill()), self._arrow.In(Box.Of(48, 48)), self._mark.OnCorner(8, 8),
            }.OnPanel(isLeft ? PanelItemLocation.Left : PanelItemLocation.Right),
        }).Named($"{side}Column");
    }

    protected override void LateUpdate()
    {
        // A wide window has room beside the chapter.
        var room = (Object.Parent!.Parent!.Box!.Size.X - Screen.CanvasWidth) / 2;
        var place = new Vector2(_outward * Math.Clamp(room, 0, MostOutward), 0);
        if (Object.Box!.Place != place) Object.Box.Place = place;

        var hasMore = _view.Furthest.Y > Step / 2;
        More.Object.ActiveSelf = _arrow.Object.ActiveSelf = hasMore;
        _mark.Text = hasMore ? HiddenNotice() : "";
        var angle = IsAtEnd ? 90 : -90;
        if (hasMore && _arrow.Object.Angle != angle) _arrow.Object.Angle = angle;
    }

    void Turn()
    {
        var (from, to) = (_view.Offset.Y, IsAtEnd ? 0 : MathF.Round(_view.Offset.Y / Step) * Step + Page);
        _view.Stop();
        Object.CancelTweens();
        Object.Count(from, MathF.Min(to, End), TurnTime, y => _view.Offset = new(0, y)).Ease(Ease.CubicOut).Unscaled();
    }

    /// <summary>"!" if a reward waits at a hidden button, a dot if there is only something to do.</summary>
    string HiddenNotice()
    {
        if (_knownHeight != _view.Content.Box!.Size.Y)
        {
            _knownHeight = _view.Content.Box.Size.Y;
            _buttons.Clear();
            _buttons.AddRange(_view.Content.AllBelow<SideButton>(inactive: true));
        }
        var notice = "";
        foreach (var button in _buttons)
        {
            if (button is not { IsOn: true, Notice: not "" } || Shows(button)) continue;
            if (button.Notice != Badge.Dot) return "!";
            notice = Badge.Dot;
        }
        return notice;
    }
}
