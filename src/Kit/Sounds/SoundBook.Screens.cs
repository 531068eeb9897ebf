using Spindrift.Engine;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Kit;

/// <summary>
/// The sounds of opening and closing screens. They follow a tap and are heard all day, so they are soft, short, and mirrored in pairs.
/// </summary>
public sealed partial class SoundBook
{
    static Clip[] PlayScreens() =>
    [
        WritePopup(A4, D5, air: new Noise(700, 2400), loudness: -22).Render("popupShow"),
        WritePopup(A4, D4, air: new Noise(1900, 600), loudness: -25).Render("popupClose"),
        WriteCurtain(450, 2200, side: 0.5f, 0.42f).Render("curtainOpen"),
        WriteCurtain(1800, 380, side: -0.5f, 0.26f).Render("curtainClose"),
        WriteCircle(D5, bend: 0.5f, Chime(A5, 0.3f, fade: 0.55f)).Render("CircleBlackOutOpen"),
        WriteCircle(D4, bend: 2, Chime(D6, 0.16f, fade: 0.55f)).Render("CircleBlackOutClose"),
        WriteReward().Render("Reward"),
        WritePopup(A5, D6, air: new Noise(1400, 3200), loudness: -25).Render("BoosterReceived"),
    ];

    /// <summary>Chimes that climb through two octaves.</summary>
    static Score WriteReward() => new(1, loudness: -22, room: 0.22f)
    {
        { 0, Glass(D4, 0.6f, fade: 0.5f) },
        { 0.05f, Chime(A4, 0.4f, fade: 0.45f) },
        { 0.11f, Chime(D5, 0.5f, fade: 0.45f) },
        { 0.17f, Chime(A5, 0.5f, fade: 0.5f) },
        { 0.25f, Chime(D6, 0.45f, fade: 0.55f) },
    };

    /// <summary>Two bubbles, each sliding up into its note.</summary>
    static Score WritePopup(float first, float second, Noise air, float loudness) => new(0.55f, loudness, room: 0.16f)
    {
        { 0, air with { Volume = 0.45f, Width = 0.8f, Attack = 0.06f, Fade = 0.6f, Length = 0.2f, Release = 0.12f } },
        { 0.01f, Glass(first * 0.8f, 0.55f, fade: 0.24f) with { Bend = 1.25f, BendTime = 0.03f, Attack = 0.01f } },
        { 0.075f, Glass(second * 0.8f, 0.8f, fade: 0.42f) with { Bend = 1.25f, BendTime = 0.03f, Attack = 0.01f } },
    };

    /// <summary>The sound of water that washes from one side to the other.</summary>
    static Score WriteCurtain(float from, float to, float side, float seconds)
    {
        var wash = new Noise(from, to) { Width = 0.7f, Attack = 0.35f * seconds, Fade = 3, Length = seconds, Release = 0.6f * seconds };
        return new Score(seconds + 0.35f, loudness: -28, room: 0.18f)
        {
            { 0, wash with { Side = -side } },
            { 0.04f, wash with { Side = side, Volume = 0.8f, Seed = 2 } },
        };
    }

    /// <summary>A glide through an octave as the circle closes or opens, and a chime where it ends.</summary>
    static Score WriteCircle(float note, float bend, Tone light) => new(1, loudness: -23, room: 0.22f, echo: 0.9f)
    {
        { 0, Glass(note, 0.7f, fade: 1.3f) with { Bend = bend, BendTime = 0.45f, Attack = 0.08f, Length = 0.6f, Release = 0.3f } },
        { 0, new Noise(3 * note, 3 * note * bend) { Width = 0.4f, Attack = 0.16f, Fade = 2, Length = 0.45f, Release = 0.25f } },
        { 0.3f, light },
    };
}
