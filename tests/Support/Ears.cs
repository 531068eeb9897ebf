namespace Spindrift.Tests;

/// <summary>Speakers that remember what they were given. A voice sounds until it is stopped.</summary>
sealed class Ears : ISpeakers
{
    readonly List<(string Name, float Volume, bool IsOver)> _voices = [];

    /// <summary>The names of the clips that began audibly, in their order.</summary>
    public List<string> Told { get; } = [];

    public bool AreResting { get; private set; }

    /// <summary>The current loudness of a clip; null while it does not play at all.</summary>
    public float? this[string clip] =>
        _voices.FindAll(voice => voice.Name == clip && !voice.IsOver) is [_, ..] sounding ? sounding.Sum(voice => voice.Volume) : null;

    public int Play(Clip clip, float volume, float pitch, bool loop)
    {
        if (volume > 0) Told.Add(clip.Name);
        _voices.Add((clip.Name, volume, false));
        return _voices.Count - 1;
    }

    public void Set(int voice, float volume, float pitch) => _voices[voice] = _voices[voice] with { Volume = volume };

    public void Pause(int voice, bool paused) { }

    public void Rest(bool isResting) => AreResting = isResting;

    public void Stop(int voice) => _voices[voice] = _voices[voice] with { IsOver = true };
}
