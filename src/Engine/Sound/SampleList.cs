/*
 * Packs samples into 16-bit integers once, in the constructor, and turns them back into floats on
 * each read, through the indexer that enumeration also uses.
 */
using System.Collections;

namespace Spindrift.Engine;

/// <summary>The samples of a sound: numbers from -1 to 1, stored in 16 bits each.</summary>
public readonly struct SampleList : IReadOnlyList<float>
{
    const float Largest = short.MaxValue;

    readonly short[] _stored;

    /// <summary>
    /// Saturation holds what lies out of range: 1.5 scales to about 49150 and is stored as 32767.
    /// </summary>
    internal SampleList(float[] samples) =>
        _stored = Array.ConvertAll(samples, static sample => short.CreateSaturating(MathF.Round(sample * Largest)));

    public int Length => _stored.Length;

    int IReadOnlyCollection<float>.Count => Length;

    public float this[int index] => _stored[index] * (1 / Largest);

    public IEnumerator<float> GetEnumerator()
    {
        for (var i = 0; i < Length; i++) yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
