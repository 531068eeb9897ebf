using Spindrift.Lobby;

namespace Spindrift.Leaderboards;

/// <summary>Layout of a table that fills the screen: title and podium, scrolling rows below them, and a dock.</summary>
static class TableScreen
{
    /// <summary>Height of the part above the rows.</summary>
    internal const float Head = 724;

    const float Fade = 70;

    /// <param name="rows">The container of the <see cref="RankedRow"/>s.</param>
    internal static ScrollView List(Component rows) => new()
    {
        Content = new Column { Spacing = RankedRow.Gap, Padding = new Insets(40, 36, 40, 36) }.In(Box.FromTop()).With(rows),
    };

    /// <param name="more">Objects beside the title, or between it and the winner.</param>
    internal static SceneObject Top(Podium podium, string titleKey, Action close, params SceneObject[] more) => new("Head", Edges.Upper())
    {
        podium.Build(Box.At(50, Head - Podium.Height, Podium.Width, Podium.Height)),
        Fonts.Display(104, Palette.White).Lifted().Says().Shrinks(56).At(180, 28, 720, 112).Key(titleKey),
        more,
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = close }.At(950, 22, 100, 96).Named("Close"),
    };

    internal static SceneObject Dock(float height, params SceneObject[] parts) =>
        new TabBarFace().In(Box.FromBottom(height), new SceneObject("Dock", Box.Of(Screen.CanvasWidth, height)) { parts });

    /// <summary>The background: light behind the podium, and the deep with the rows.</summary>
    internal static SceneObject Backdrop(float dock, ScrollView table) => new("Backdrop", Box.Fill())
    {
        new StripFace { Paint = new(Palette.SeaMid, Palette.SeaCentre) }.In(Box.FromTop(Head)),
        new SceneObject("Light", Edges.Upper())
        {
            new RaysFace { Color = Palette.SaffronHi.Fade(0.3f), IsLight = true, Count = 16, Length = 820 }.At(540, 420, 0, 0),
            new GlowFace { Color = Palette.SaffronLo.Fade(0.3f), Blur = 110 }.At(420, 290, 240, 240),
            Paper.Embers().At(540, 420, 0, 0),
        },
        new StripFace { Paint = new(Palette.SeaOuter, Palette.SeaEdge) }.In(Box.Fill(top: Head)),
        table.In(new Box
        {
            AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1),
            OffsetMin = new(-Screen.CanvasWidth / 2, dock), OffsetMax = new(Screen.CanvasWidth / 2, -Head),
        }, table.Content),
        new SceneObject("Edges", Box.Fill(top: Head, bottom: dock))
        {
            new StripFace { Paint = new(Palette.SeaOuter, Palette.SeaOuter.Fade(0)) }.In(Box.FromTop(Fade)),
            new StripFace { Paint = new(Palette.SeaEdge.Fade(0), Palette.SeaEdge) }.In(Box.FromBottom(Fade)),
            new StripFace(Palette.Abyss0).In(Box.FromTop(5)),
        },
    };
}
