/*
 * Runs one count at a time through the shared _count. Both AnimateCounter overloads pass Begin a
 * stepping coroutine, by seconds or by frames, and Begin stops the previous count, starts _count
 * and runs the steps. The end format is written only after the steps finish.
 */
using System.Globalization;

namespace Spindrift.Framework;

/// <summary>Animates a number in a text at a constant speed. Formats contain the number as {0}.</summary>
public sealed class AnimatableLabel : Component
{
    public IText? textCounter;

    readonly CountUp _count = new();
    Routine? _counting;

    public string Text { get => textCounter?.Text ?? ""; set => textCounter?.Text = value; }

    /// <summary>Counts from one number to another in real time. A hidden label keeps its text.</summary>
    public void AnimateCounter(int from, int to, float animationTime, string textFormat = "{0}", string? endTextFormat = null) =>
        Begin(from, to, animationTime, CountSeconds(textFormat), endTextFormat ?? textFormat);

    public void AnimateCounter(int from, int to, int frames, string textFormat = "{0}", string? endTextFormat = null)
    {
        // With fewer than one frame, a running count stops and the text stays as it is; the end
        // value is not written.
        if (frames >= 1) Begin(from, to, frames, CountFrames(frames, textFormat), endTextFormat ?? textFormat);
        else _counting?.Stop();
    }

    public void SetLabelTextPlinthUI(string textFormat, long value) =>
        Text = string.Format(CultureInfo.InvariantCulture, textFormat, value);

    /// <summary>
    /// The steps are an iterator, so their first read of _count happens after Start has set it,
    /// although the caller creates them earlier.
    /// </summary>
    void Begin(int from, int to, float length, IEnumerator steps, string endFormat)
    {
        _counting?.Stop();
        if (textCounter is null || !Object.Active) return;
        _count.Start(from, to, length);
        _counting = Run(Counting());

        IEnumerator Counting()
        {
            yield return steps;
            SetLabelTextPlinthUI(endFormat, to);
        }
    }

    IEnumerator CountSeconds(string format)
    {
        SetLabelTextPlinthUI(format, _count.Shown);
        while (_count.IsCounting)
        {
            yield return null;
            if (_count.Step(Time.UnscaledDelta)) SetLabelTextPlinthUI(format, _count.Shown);
        }
    }

    IEnumerator CountFrames(int frames, string format)
    {
        for (var frame = 0; frame <= frames; frame++)
        {
            // Frame 0 shows the start value, so 3 frames mean one write and then up to three steps
            // of 1.
            if (frame == 0 || _count.Step(1)) SetLabelTextPlinthUI(format, _count.Shown);
            yield return null;
        }
    }
}
