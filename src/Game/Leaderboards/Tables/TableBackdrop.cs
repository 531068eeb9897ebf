using Spindrift.Meta;

namespace Spindrift.Leaderboards;

/// <summary>A table that fills the screen: the light behind its podium, and the deep in which its rows scroll.</summary>
public static class TableBackdrop
{
    const float Fade = 70;

    /// <param name="head">Height of what stands above the rows.</param>
    /// <param name="dock">And of what stands below them.</param>
    public static SceneObject Build(float head, float dock, ScrollView table) => new("Backdrop", Box.Fill())
    {
        new StripFace { Paint = new(Palette.SeaMid, Palette.SeaCentre) }.In(Box.FromTop(head)),
        new SceneObject("Light", Edges.Upper())
        {
            new RaysFace { Color = Palette.SaffronHi.Fade(0.3f), IsLight = true, Count = 16, Length = 820 }.At(540, 420, 0, 0),
            new GlowFace { Color = Palette.SaffronLo.Fade(0.3f), Blur = 110 }.At(420, 290, 240, 240),
            Paper.Embers().At(540, 420, 0, 0),
        },
        new StripFace { Paint = new(Palette.SeaOuter, Palette.SeaEdge) }.In(Box.Fill(top: head)),
        table.In(new Box
        {
            AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1),
            OffsetMin = new(-Screen.CanvasWidth / 2, dock), OffsetMax = new(Screen.CanvasWidth / 2, -head),
        }, table.Content),
        new SceneObject("Edges", Box.Fill(top: head, bottom: dock))
        {
            new StripFace { Paint = new(Palette.SeaOuter, Palette.SeaOuter.Fade(0)) }.In(Box.FromTop(Fade)),
            new StripFace { Paint = new(Palette.SeaEdge.Fade(0), Palette.SeaEdge) }.In(Box.FromBottom(Fade)),
            new StripFace(Palette.Abyss0).In(Box.FromTop(5)),
        },
    };
}
