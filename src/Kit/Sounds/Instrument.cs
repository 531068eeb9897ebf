namespace Spindrift.Kit;

/// <summary>The instruments that the game's sounds are made of.</summary>
public static class Instrument
{
    static readonly Overtone[]
        s_glass = [new(1, 1), new(2.002f, 0.16f, 0.7f), new(3.93f, 0.2f, 0.28f), new(6.7f, 0.07f, 0.16f), new(9.3f, 0.035f, 0.09f)],
        s_harp = [new(1, 1), new(2, 0.42f, 0.75f), new(3.001f, 0.2f, 0.55f), new(4.003f, 0.1f, 0.4f), new(5.006f, 0.05f, 0.3f)],
        s_bell =
        [
            new(0.5f, 0.5f, 1.3f), new(1, 1), new(1.003f, 0.5f), new(1.2f, 0.34f, 0.6f), new(1.5f, 0.2f, 0.5f), new(2, 0.4f, 0.45f),
            new(2.66f, 0.12f, 0.3f), new(4.1f, 0.06f, 0.2f),
        ],
        s_chime = [new(1, 1), new(2.756f, 0.3f, 0.55f), new(5.404f, 0.1f, 0.3f)],
        s_wood = [new(1, 1), new(2.43f, 0.32f, 0.6f), new(4.6f, 0.1f, 0.4f)],
        s_reed = [new(1, 1), new(2, 0.3f), new(3, 0.14f), new(4, 0.05f)];

    /// <summary>A marimba with bars of glass.</summary>
    public static Tone Glass(float note, float volume = 1, float fade = 0.55f) =>
        new(note) { Overtones = s_glass, Volume = volume, Fade = fade, Attack = 0.004f };

    public static Tone Harp(float note, float volume = 1, float side = 0) =>
        new(note) { Overtones = s_harp, Volume = volume, Side = side, Fade = 1.3f, Attack = 0.005f };

    /// <summary>A deep string, plucked with the thumb. Its overtones carry it on speakers too small for the note itself.</summary>
    public static Tone Bass(float note, float volume = 1) =>
        new(note) { Overtones = s_harp, Volume = volume, Fade = 2.4f, Attack = 0.02f };

    public static Tone Bell(float note, float volume = 1, float fade = 2) =>
        new(note) { Overtones = s_bell, Volume = volume, Fade = fade, Attack = 0.006f };

    public static Tone Chime(float note, float volume = 1, float fade = 1.1f) =>
        new(note) { Overtones = s_chime, Volume = volume, Fade = fade, Attack = 0.004f };

    public static Tone Wood(float note, float volume = 1, float fade = 0.09f) =>
        new(note) { Overtones = s_wood, Volume = volume, Fade = fade, Attack = 0.002f };

    /// <summary>A held note that swells and fades slowly: two tones slightly out of tune, one on each side.</summary>
    public static IEnumerable<Part> Pad(float note, float volume, float length)
    {
        foreach (var (detune, side) in ((float, float)[])[(0.9985f, -0.7f), (1.0015f, 0.7f)])
            yield return new Tone(note * detune)
            {
                Overtones = s_reed, Volume = volume, Side = side, Length = length, Attack = length * 0.45f, Release = length * 0.5f,
                Fade = 1000,
            };
    }
}
