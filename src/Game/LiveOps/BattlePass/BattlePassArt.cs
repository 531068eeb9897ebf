using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>What the screens of the pass share.</summary>
static class BattlePassArt
{
    internal const string Ticket = "goldTicket";

    /// <summary>The shield that bears the number of a stage.</summary>
    internal static Image Shield() => Picture("stage");

    internal static Image Point() => Picture("passPoint");

    /// <summary>A line of a popup that explains: a picture and a sentence.</summary>
    internal static SceneObject Line(Component picture, string key, params object[] values) => new WellFace().In(Box.Across(136),
        picture.In(Box.On(0, 0.5f, 92, 92, x: 76)),
        new Label { Style = Type.Body(38), Align = TextAlign.Left, Wraps = true }.Shrinks(26)
            .In(Box.Fill(150, 10, 24, 10)).Key(key, values));

    /// <summary>The lit tile at the top of a popup, with its emblem and a sentence below that.</summary>
    internal static SceneObject Poster(Paint paint, Component emblem, SceneObject words, params SceneObject[] more) =>
        new TileFace { Paint = paint, IsSideways = true }.In(Box.Across(420),
            [OfferArt.Rays(0.5f, 0.6f), emblem.In(Box.On(0.5f, 1, 250, 250, y: -175)), words, .. more]);

    internal static SceneObject PosterWords() =>
        new Label { Style = Type.Body(40, Palette.White).Lifted(), Wraps = true }.Shrinks(26).In(Box.Fill(30, 304, 30, 14));

    static Image Picture(string name) =>
        new() { Sprite = new ImageAssetReference(Bundled.Picture(BattlePassFeature.BundleName, name)).Sprite, TakesTouches = false };
}
