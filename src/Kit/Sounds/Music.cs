using Spindrift.Engine;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Kit;

/// <summary>The music, written like the sounds.</summary>
public static class Music
{
    /// <summary>Slow chords over distant waves; a loop. Takes a moment: call it beside the game.</summary>
    public static Clip PlayLobby()
    {
        const float bar = 8, held = 13;
        var score = new Score(4 * bar, loudness: -26, room: 0.45f, echo: 2.6f, loops: true, rate: Clip.StandardRate / 2);
        float[][] chords = [[D3, A3, D4, F4], [C3, G3, C4, D4], [F3, A3, C4, G4], [G2, D3, G3, C4]];
        for (var i = 0; i < chords.Length; i++)
        {
            score.Add(i * bar, Pad(chords[i][0] / 2, 0.2f, held));
            foreach (var note in chords[i]) score.Add(i * bar, Pad(note, 0.32f, held));
        }
        // Far lights, seldom and never in step with the chords.
        (float At, float Note)[] lights = [(5.5f, A5), (6.1f, D6), (13.4f, G5), (19.7f, C6), (20.5f, A5), (21.1f, F5), (28.9f, D6)];
        foreach (var (at, note) in lights) score.Add(at, Chime(note, 0.16f, fade: 2.6f) with { Side = note > C6 ? 0.6f : -0.5f });
        // Waves come in their own time and from both sides.
        (float At, float Length, float Side)[] waves = [(1, 7, -0.6f), (7.5f, 8, 0.5f), (14.5f, 7, -0.2f), (20, 9, 0.7f), (27, 8, -0.5f)];
        foreach (var (at, length, side) in waves)
            score.Add(at, new Noise(350, 900)
            {
                Width = 1.4f, Volume = 0.9f, Side = side, Length = length, Attack = length * 0.45f, Release = length * 0.5f,
                Fade = 1000, Seed = (uint)(at * 10),
            });
        return score.Render("Lobby");
    }
}
