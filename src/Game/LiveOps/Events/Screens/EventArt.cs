namespace Spindrift.LiveOps;

/// <summary>Artwork shared by the screens of all events.</summary>
static class EventArt
{
    /// <summary>A line of an explaining popup: a picture and a sentence.</summary>
    internal static SceneObject Line(Component picture, string key, params object[] values) => new WellFace().In(Box.Across(136),
        picture.In(Box.On(0, 0.5f, 92, 92, x: 76)),
        new Label { Style = Fonts.Body(38), Align = TextAlign.Left, Wraps = true }.Shrinks(26)
            .In(Box.Fill(150, 10, 24, 10)).Key(key, values));

    internal static void Play(int sound) => Resolver.Find<IAudioSystem>()?.PlaySFX(sound);
}
