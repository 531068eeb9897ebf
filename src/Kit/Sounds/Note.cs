namespace Spindrift.Kit;

/// <summary>The five notes of D minor pentatonic, to which every sound is tuned, so that sounds fit together whenever they meet.</summary>
public static class Note
{
    public const int StepsOfOctave = 5;

    // D, F, G, A and C, in semitones above D.
    static readonly int[] s_steps = [0, 3, 5, 7, 10];

    public static readonly float
        D2 = Step(-10), F2 = Step(-9), G2 = Step(-8), A2 = Step(-7), C3 = Step(-6),
        D3 = Step(-5), F3 = Step(-4), G3 = Step(-3), A3 = Step(-2), C4 = Step(-1),
        D4 = Step(0), F4 = Step(1), G4 = Step(2), A4 = Step(3), C5 = Step(4),
        D5 = Step(5), F5 = Step(6), G5 = Step(7), A5 = Step(8), C6 = Step(9),
        D6 = Step(10), F6 = Step(11), G6 = Step(12), A6 = Step(13), C7 = Step(14), D7 = Step(15);

    /// <summary>The pitch in hertz of a step of the scale, counted from the D above middle C.</summary>
    public static float Step(int step)
    {
        var octave = (int)MathF.Floor((float)step / StepsOfOctave);
        var semitones = 12 * octave + s_steps[step - octave * StepsOfOctave];
        return 293.665f * MathF.Pow(2, semitones / 12f);
    }
}
