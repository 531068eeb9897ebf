using Spindrift.Kit;

namespace Spindrift.Gameplay;

public interface IAudioSystem
{
    void PlayMusic(int track);

    void PlaySFX(int sound);

    void PlaySFX(int sound, float pitchRaise);
}

/// <summary>The sounds of a run.</summary>
public static class RunSounds
{
    public const int BallHit = SoundNumber.Hit, RingGone = SoundNumber.RingGone,
        BallDestroyed = SoundNumber.Death, UpgradeBought = SoundNumber.Upgrade;

    /// <summary>The sound of the ability of card 0. The others follow in the order of the cards.</summary>
    public const int FirstAbility = SoundNumber.FirstAbility;
}
