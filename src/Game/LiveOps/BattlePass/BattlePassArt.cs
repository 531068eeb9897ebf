using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Shared artwork of the battle pass's screens.</summary>
static class BattlePassArt
{
    internal const string Ticket = "goldTicket";

    /// <summary>The shield that shows a stage's number.</summary>
    internal static Image Shield() => Picture("stage");

    internal static Image Point() => Picture("passPoint");

    /// <summary>The lit tile at the top of a popup: an emblem, and a sentence below it.</summary>
    internal static SceneObject Poster(Paint paint, Component emblem, SceneObject words, params SceneObject[] more) =>
        new TileFace { Paint = paint, IsSideways = true }.In(Box.Across(420),
            [OfferArt.Rays(0.5f, 0.6f), emblem.In(Box.On(0.5f, 1, 250, 250, y: -175)), words, .. more]);

    internal static SceneObject PosterWords() =>
        new Label { Style = Fonts.Body(40, Palette.White).Lifted(), Wraps = true }.Shrinks(26).In(Box.Fill(30, 304, 30, 14));

    static Image Picture(string name) =>
        new() { Sprite = new ImageAssetReference(Bundled.Picture(BattlePassFeature.BundleName, name)).Sprite, TakesTouches = false };
}
