using System.Numerics;

namespace Spindrift.PublisherSdk;

/// <summary>The button that opens the debug panel. It can be dragged, and keeps its place between launches.</summary>
public sealed class DebugWidget : Component, IDragHandler, IClickHandler
{
    const string XKey = "Orbisk.DebugWidgetPositionX", YKey = "Orbisk.DebugWidgetPositionY";

    const float Size = 96;

    /// <summary>Measured from the middle of the screen.</summary>
    static readonly Vector2 s_defaultPosition = new(-340, 740);

    public static void Show()
    {
        if (Find.First<DebugWidget>() != null) return;
        var face = new TileFace { Paint = Tones.Ad.Paint(), Radius = Size / 2, Foot = 0, TakesTouches = true };
        var widget = face.In(Box.Of(Size, Size), Fonts.Action(32, Palette.White).Says("SDK").In(Box.Fill())).With(new DebugWidget());
        var root = new Canvas { Order = OBSDKDebug.Order - 1 }.In(Box.Fill(), widget).Named("DebugEntry");
        root.OutlivesScenes = true;
        Game.Current.Root.Add(root);
    }

    void IClickHandler.Click(Pointer finger) => OBSDKDebug.Instance.SetDebugActive(true);

    void IDragHandler.Drag(Pointer finger)
    {
        finger.MayClick = false;
        if (Object.Parent!.Box!.FromScreen(finger.At) is { } at) MoveTo(at - Object.Parent.Box.Rect.Centre);
    }

    void IDragHandler.EndDrag(Pointer finger)
    {
        Preferences.Set(XKey, Object.Box!.Place.X);
        Preferences.Set(YKey, Object.Box.Place.Y);
    }

    protected override void Enable() =>
        MoveTo(Preferences.Has(XKey) ? new(Preferences.GetFloat(XKey), Preferences.GetFloat(YKey)) : s_defaultPosition);

    /// <summary>Moves the button, keeping it on the screen even if the window was larger when the place was stored.</summary>
    void MoveTo(Vector2 place)
    {
        var furthest = Vector2.Max(Vector2.Zero, new Vector2(Screen.Width, Screen.Height) / Screen.Scale - new Vector2(Size)) / 2;
        Object.Box!.Place = Vector2.Clamp(place, -furthest, furthest);
    }
}
