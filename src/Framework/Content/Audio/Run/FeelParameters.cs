namespace Spindrift.Framework;

/// <summary>The sound and vibration that accompany an action.</summary>
public sealed record FeelParameters
{
    public bool m_useVibro, m_useSFX;
    public VibrationPresetType m_vibrationPresetType;

    /// <summary>The sound's number in <see cref="Kit.SoundNumber"/>.</summary>
    public int m_soundID;

    /// <summary>How much higher the sound is played; 0 for the original pitch.</summary>
    public float m_pitchUpValue;

    public static FeelParameters Of(int sound, VibrationPresetType vibration) =>
        new() { m_useSFX = true, m_soundID = sound, m_useVibro = true, m_vibrationPresetType = vibration };

    public void Play()
    {
        if (m_useVibro) Resolver.Find<IVibrationSystem>()?.PlayVibration(m_vibrationPresetType);
        if (m_useSFX) Resolver.Find<IAudioSystem>()?.PlaySFX(m_soundID, m_pitchUpValue);
    }
}
