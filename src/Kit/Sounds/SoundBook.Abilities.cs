using Spindrift.Engine;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Kit;

/// <summary>
/// The sounds of the ability cards. Several may play in the same second, so all are softer than
/// those of the ball; those that answer every hit are barely audible.
/// </summary>
public sealed partial class SoundBook
{
    static Clip[] PlayAbilities() =>
    [
        WritePower().Render("Power"), WriteIncome().Render("Income"), WriteLearning().Render("Learning"),
        WriteShockwave().Render("Shockwave"), WriteSaw().Render("Saw"), WriteBomb().Render("Bomb"),
        WriteLightning().Render("Lightning"), WriteBounce().Render("Bounce"), WriteBurn().Render("Burn"), WriteSlow().Render("Slow"),
        WriteShuriken().Render("Shuriken"), WriteFrost().Render("Frost"), WriteRay().Render("Ray"),
    ];

    static Score WritePower() => new(0.3f, loudness: -25, room: 0.06f, echo: 0.3f)
    {
        { 0, new Tone(D2) { Volume = 1.2f, Fade = 0.2f, Attack = 0.004f, Bend = 0.7f } },
        { 0, Wood(D3, 0.6f) },
    };

    static Score WriteIncome() => new(0.25f, loudness: -29, room: 0.06f, echo: 0.3f)
    {
        { 0, Chime(D7, 0.6f, fade: 0.1f) with { Side = -0.3f } },
        { 0.05f, Chime(A6, fade: 0.16f) with { Side = 0.3f } },
    };

    static Score WriteLearning() => new(0.5f, loudness: -29, room: 0.2f)
    {
        { 0, Harp(A5, 0.5f) with { Fade = 0.3f } },
        { 0.06f, Harp(C6) with { Fade = 0.4f } },
    };

    /// <summary>A deep whoosh that fades away.</summary>
    static Score WriteShockwave() => new(1.3f, loudness: -17, room: 0.25f, echo: 1)
    {
        { 0, new Tone(A2) { Bend = 0.4f, BendTime = 0.5f, Fade = 0.8f, Attack = 0.01f } },
        { 0, Bell(D3, 0.4f, fade: 0.9f) },
        { 0, new Noise(2200, 160) { Volume = 1.3f, Width = 0.8f, Attack = 0.03f, Fade = 1.1f, Length = 0.9f, Release = 0.5f } },
    };

    /// <summary>The sound of saw teeth on glass.</summary>
    static Score WriteSaw()
    {
        var score = new Score(0.4f, loudness: -25) { { 0, Chime(F6, 0.5f, fade: 0.3f) with { Bend = 0.89f, BendTime = 0.2f } } };
        for (var i = 0; i < 7; i++)
        {
            score.Add(0.024f * i, new Noise(4200 - 260 * i)
            {
                Volume = 0.8f - 0.09f * i, Fade = 0.024f, Attack = 0.001f, Seed = (uint)i + 3,
            });
        }
        return score;
    }

    static Score WriteBomb() => new(1.2f, loudness: -15, room: 0.2f, echo: 0.9f)
    {
        { 0, new Tone(D3) { Bend = 0.3f, BendTime = 0.18f, Fade = 0.7f, Attack = 0.003f } },
        { 0, new Noise(700, 120) { Volume = 1.6f, Width = 1.4f, Fade = 0.6f, Attack = 0.002f } },
        { 0.02f, new Noise(3400, 900) { Volume = 0.5f, Fade = 0.3f, Attack = 0.002f, Seed = 5 } },
    };

    /// <summary>The sound of crackles that jump from side to side, each higher than the one before.</summary>
    static Score WriteLightning()
    {
        var score = new Score(0.7f, loudness: -19) { { 0, new Noise(6000, 1500) { Volume = 0.8f, Fade = 0.16f, Attack = 0.001f } } };
        for (var i = 0; i < 5; i++)
        {
            var side = i % 2 == 0 ? -0.6f : 0.6f;
            score.Add(0.045f * i, Chime(Step(10 + i), 0.5f, fade: 0.18f) with { Side = side });
            score.Add(0.045f * i, new Noise(5200) { Volume = 0.6f, Fade = 0.03f, Attack = 0.001f, Side = side, Seed = (uint)i + 9 });
        }
        return score;
    }

    static Score WriteBounce() => new(0.35f, loudness: -24, room: 0.08f, echo: 0.4f)
    {
        { 0, new Tone(D4) { Bend = 2, BendTime = 0.14f, Fade = 0.28f, Attack = 0.006f } },
        { 0, new Tone(D4 * 2) { Volume = 0.3f, Bend = 2, BendTime = 0.14f, Fade = 0.16f, Attack = 0.006f } },
    };

    static Score WriteBurn() => new(0.9f, loudness: -23)
    {
        { 0, new Noise(420, 1500) { Volume = 1.4f, Width = 0.9f, Attack = 0.09f, Fade = 0.9f, Length = 0.6f, Release = 0.4f } },
        { 0.12f, new Noise(3000) { Volume = 0.5f, Fade = 0.03f, Seed = 4, Side = -0.4f } },
        { 0.23f, new Noise(2400) { Volume = 0.5f, Fade = 0.03f, Seed = 6, Side = 0.4f } },
        { 0.3f, new Noise(3600) { Volume = 0.4f, Fade = 0.02f, Seed = 8 } },
    };

    /// <summary>The sound of a clock that runs down.</summary>
    static Score WriteSlow() => new(0.9f, loudness: -24, room: 0.2f)
    {
        { 0, Harp(A4, 0.8f) with { Bend = 0.5f, BendTime = 0.8f, Fade = 0.9f } },
        { 0, Wood(A4, 0.5f) }, { 0.12f, Wood(F4, 0.5f) }, { 0.3f, Wood(D4, 0.5f) },
    };

    static Score WriteShuriken() => new(0.45f, loudness: -24)
    {
        { 0, new Noise(1800, 6500) { Volume = 1.2f, Width = 0.4f, Attack = 0.03f, Fade = 0.4f, Length = 0.22f, Release = 0.15f } },
        { 0.03f, Chime(G6, 0.35f, fade: 0.35f) },
    };

    /// <summary>The sound of growing crystals.</summary>
    static Score WriteFrost()
    {
        var score = new Score(1.2f, loudness: -21, room: 0.28f, echo: 1.1f)
        {
            { 0, new Noise(5200, 7000) { Volume = 0.4f, Attack = 0.1f, Fade = 0.5f } },
        };
        int[] crystals = [10, 13, 12, 15, 14, 17];
        for (var i = 0; i < crystals.Length; i++)
            score.Add(0.035f * i, Chime(Step(crystals[i]), 0.55f - 0.04f * i, fade: 0.8f) with { Side = i % 2 == 0 ? -0.5f : 0.5f });
        return score;
    }

    static Score WriteRay() => new(1, loudness: -19, room: 0.22f)
    {
        { 0, Glass(D5, 0.9f, fade: 0.8f) with { Bend = 2, BendTime = 0.1f } },
        { 0, Glass(A5, 0.6f, fade: 0.8f) with { Bend = 2, BendTime = 0.1f } },
        { 0, new Noise(900, 6500) { Volume = 0.9f, Width = 0.5f, Attack = 0.02f, Fade = 0.7f, Length = 0.5f, Release = 0.35f } },
    };
}
