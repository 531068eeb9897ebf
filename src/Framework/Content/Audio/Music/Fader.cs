namespace Spindrift.Framework;

/// <summary>Fades a looping sound in and out, regardless of the time scale. It can change direction midway.</summary>
sealed class Fader(AbstractSound sound, float seconds)
{
    float _from, _share = 1;

    internal AbstractSound Sound => sound;

    internal bool IsRising { get; private set; }

    internal bool IsMoving => _share < 1 && Life.Alive(sound);

    /// <summary>Fades in, from silence or from the current volume.</summary>
    internal void Rise()
    {
        if (!sound.isPlaying)
        {
            sound.volume = 0;
            sound.Play();
        }
        Turn(isRising: true);
    }

    /// <summary>Fades out, then stops the sound.</summary>
    internal void Fall() => Turn(isRising: false);

    /// <summary>Adjusts the running fade after all volumes were scaled by a factor.</summary>
    internal void Scale(float factor) => _from *= factor;

    /// <param name="full">The volume at the end of a fade-in.</param>
    internal void Step(float full)
    {
        if (!IsMoving) return;
        _share = MathF.Min(1, _share + Time.UnscaledDelta / seconds);
        sound.volume = float.Lerp(_from, IsRising ? full : 0, _share);
        if (_share == 1 && !IsRising) sound.Stop();
    }

    void Turn(bool isRising) => (IsRising, _from, _share) = (isRising, sound.volume, 0);
}
