namespace Spindrift.Engine;

/// <summary>The sound card. It gives each playing sound a number, its voice.</summary>
public interface ISpeakers
{
    /// <summary>Starts a clip and returns its voice, or -1 when nothing can be played.</summary>
    int Play(Clip clip, float volume, float pitch, bool loop);

    void Set(int voice, float volume, float pitch);

    void Pause(int voice, bool paused);

    void Stop(int voice);

    /// <summary>While they rest nothing is heard, and the sound card is left alone.</summary>
    void Rest(bool isResting) { }
}

public sealed class QuietSpeakers : ISpeakers
{
    public int Play(Clip clip, float volume, float pitch, bool loop) => -1;

    public void Set(int voice, float volume, float pitch) { }

    public void Pause(int voice, bool paused) { }

    public void Stop(int voice) { }
}
