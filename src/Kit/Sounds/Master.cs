namespace Spindrift.Kit;

/// <summary>Adjusts sounds to the wanted loudness without overdriving the speakers.</summary>
static class Master
{
    const float HighestPeak = 0.7f;

    /// <summary>Seconds over which the ear judges loudness.</summary>
    const float Moment = 0.1f;

    /// <summary>Mixes left and right into one array in turn, at the wanted loudness in decibels.</summary>
    internal static float[] Balance(float[] left, float[] right, float loudness, int rate)
    {
        var peak = 1e-9f;
        for (var i = 0; i < left.Length; i++) peak = MathF.Max(peak, MathF.Max(MathF.Abs(left[i]), MathF.Abs(right[i])));
        var volume = MathF.Min(HighestPeak / peak, MathF.Pow(10, loudness / 20) / LoudestMoment(left, right, rate));
        var sound = new float[left.Length * 2];
        for (var i = 0; i < left.Length; i++) (sound[2 * i], sound[2 * i + 1]) = (left[i] * volume, right[i] * volume);
        return sound;
    }

    /// <summary>Strength of the loudest tenth of a second. Low frequencies count less and high ones more, as for the ear.</summary>
    internal static float LoudestMoment(ReadOnlySpan<float> left, ReadOnlySpan<float> right, int rate)
    {
        var moment = Math.Min(left.Length, (int)(Moment * rate));
        float deep = 1 - MathF.Exp(-MathF.Tau * 150 / rate), bright = 1 - MathF.Exp(-MathF.Tau * 1500 / rate);
        double sum = 0, most = 1e-12;
        float low = 0, middle = 0;
        var heard = new float[left.Length];
        for (var i = 0; i < left.Length; i++)
        {
            var x = (left[i] + right[i]) * 0.70710678f;
            low += (x - low) * deep;
            x -= low;
            middle += (x - middle) * bright;
            x += 0.6f * (x - middle);
            heard[i] = x * x;
            sum += heard[i];
            if (i >= moment) sum -= heard[i - moment];
            most = Math.Max(most, sum);
        }
        return (float)Math.Sqrt(most / moment);
    }
}
