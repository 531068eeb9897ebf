namespace Spindrift.Framework;

/// <summary>A looping sound that comes and goes softly, whatever the time scale.</summary>
sealed class Fader
{
    internal SoundSource Source { get; } = new() { Loops = true, Volume = 0 };

    /// <summary>Where it is going: 1 is full strength. Silent ones stop.</summary>
    internal float Target { get; set; }

    internal float Level { get; private set; }

    internal bool Plays(Clip clip) => Level > 0 && Source.Clip == clip;

    internal void Begin(Clip clip)
    {
        Target = 1;
        if (Plays(clip)) return;
        Level = 0;
        Source.Clip = clip;
        Source.Volume = 0;
        Source.Play();
    }

    internal void Step(float seconds, float volume)
    {
        if (Level != Target)
        {
            var step = Time.UnscaledDelta / seconds;
            Level = Math.Clamp(Target, Level - step, Level + step);
            if (Level == 0 && Target == 0) Source.Stop();
        }
        Source.Volume = Level * volume;
    }
}
