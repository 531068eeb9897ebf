namespace Spindrift.LiveOps;

/// <summary>Artwork shared by the race's screens. Places count from 0.</summary>
static class SkyRaceArt
{
    internal static readonly string[] OpenChests = [Icons.OpenEpic, Icons.OpenRare, Icons.OpenCommon];

    static readonly string[] s_chests = [Icons.ChestEpic, Icons.ChestRare, Icons.ChestCommon];

    internal static Icon Chest(int place) => new(s_chests[place]) { TakesTouches = true };

    internal static float PortraitSize(bool isOwn) => isOwn ? 118 : 100;

    internal static string PlaceKey(int place) => $"race_place_{place + 1}";

    /// <summary>A balloon whose envelope is centred on its parent. The player's is larger and glows.</summary>
    internal static SceneObject Balloon(bool isOwn, params SceneObject[] load)
    {
        var size = isOwn ? 212 : 182;
        var picture = new ImageAssetReference(Bundled.Picture(SkyRaceFeature.BundleName, isOwn ? "balloonOwn" : "balloon"));
        var balloon = new SceneObject("Balloon", Box.Of(0, 0));
        if (isOwn) balloon.Add(new GlowFace { Color = Palette.SaffronLo.Fade(0.75f), Blur = 70 }.In(Box.Of(220, 220)));
        balloon.Add(new Image { Sprite = picture.Sprite, TakesTouches = false }.In(Box.On(0.5f, 0.5f, size, size, y: -0.095f * size)));
        foreach (var each in load) balloon.Add(each);
        return balloon;
    }

    /// <summary>The sky in its frame, with the sun in the upper right corner. Its contents are clipped to the frame.</summary>
    internal static SceneObject Sky(Box box, params SceneObject[] standing) => new TileFace().In(box,
        new RoundMask { Radius = 44 }.In(Box.Fill(),
        [
            new SkyFace().In(Box.Fill()),
            new RaysFace { Color = Palette.SaffronHi.Fade(0.24f), Count = 18, From = 0, Length = 1500, Speed = 1.5f }
                .In(Box.On(1, 1, 0, 0, -50, -50)),
            new GlowFace { Color = Palette.SaffronLo.Fade(0.85f), Blur = 100 }.In(Box.On(1, 1, 200, 200, -50, -50)),
            .. standing,
        ]));

    /// <summary>Three balloons in the sky, for the top of a popup. The player's is in the middle, ahead or behind.</summary>
    internal static SceneObject Poster(bool isAhead, SceneObject words, params SceneObject[] more) => Sky(Box.Across(470),
    [
        Flying(false, "avJelly", -250, isAhead ? 10 : 70), Flying(false, "avSeal", 250, isAhead ? 50 : 115),
        Flying(true, "", 0, isAhead ? 105 : 15),
        new StripFace { Paint = new(Palette.Abyss0.Fade(0), Palette.Abyss0.Fade(0.75f)) }.In(Box.FromBottom(170)),
        words, .. more,
    ]);

    internal static SceneObject PosterWords() =>
        new Label { Style = Fonts.Body(42, Palette.White).Lifted(), Wraps = true }.Shrinks(26).In(Box.Fill(30, 366, 30, 10));

    static SceneObject Flying(bool isOwn, string creature, float x, float y)
    {
        var (avatar, size) = (new AvatarView(), PortraitSize(isOwn));
        var balloon = Balloon(isOwn, avatar.Portrait(Box.Of(size, size), Palette.Lamp)).With(new Bobbing { Phase = x });
        avatar.SetSprite(SeaPortraits.Find(creature));
        return new("Flying", Box.On(0.5f, 0.5f, 0, 0, x, y)) { balloon };
    }
}
