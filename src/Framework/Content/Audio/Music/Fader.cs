namespace Spindrift.Framework;

/// <summary>Lets a looping sound come and go softly, whatever the time scale. It may turn round on the way.</summary>
sealed class Fader(AbstractSound sound, float seconds)
{
    float _from, _share = 1;

    internal AbstractSound Sound => sound;

    internal bool IsRising { get; private set; }

    internal bool IsMoving => _share < 1 && Life.Alive(sound);

    /// <summary>From silence, or from where it is while it still sounds.</summary>
    internal void Rise()
    {
        if (!sound.isPlaying)
        {
            sound.volume = 0;
            sound.Play();
        }
        Turn(isRising: true);
    }

    /// <summary>It stops once it is silent.</summary>
    internal void Fall() => Turn(isRising: false);

    /// <summary>Everything has become so many times as loud.</summary>
    internal void Scale(float factor) => _from *= factor;

    /// <param name="full">The volume to which it rises.</param>
    internal void Step(float full)
    {
        if (!IsMoving) return;
        _share = MathF.Min(1, _share + Time.UnscaledDelta / seconds);
        sound.volume = float.Lerp(_from, IsRising ? full : 0, _share);
        if (_share == 1 && !IsRising) sound.Stop();
    }

    void Turn(bool isRising) => (IsRising, _from, _share) = (isRising, sound.volume, 0);
}
