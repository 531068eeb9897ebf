namespace Spindrift.Framework;

/// <summary>
/// Connects controls with the player's sound settings in both directions. Assign those that the screen has: <c>new SoundToggleView {
/// soundSwitch = _sound, musicSwitch = _music }</c>.
/// </summary>
public sealed class SoundToggleView : Component
{
    /// <summary>
    /// The on and off appearance of buttons that call <see cref="SwitchSoundStatus"/> or <see cref="SwitchMusicStatus"/>.
    /// </summary>
    public OnOffObjects? soundToggler, musicToggler;

    public Toggle? soundSwitch, musicSwitch, vibrationSwitch;

    public Slider? musicVolumeSlider;

    static GameSettings? Settings => D.I<GameSettings>();

    public void SwitchSoundStatus() => Settings?.sound ^= true;

    public void SwitchMusicStatus() => Settings?.music ^= true;

    protected override void Wake()
    {
        soundSwitch?.Changed += static on => Settings?.sound = on;
        musicSwitch?.Changed += static on => Settings?.music = on;
        vibrationSwitch?.Changed += static on => Settings?.vibration = on;
        musicVolumeSlider?.Changed += static volume => Settings?.musicVolume = volume;
        this.Follow(Show).Value(static () => Settings is { } s ? (true, s.sound, s.music, s.vibration, s.musicVolume) : default);
    }

    void Show()
    {
        if (Settings is not { } settings) return;
        soundToggler?.SetStatus(settings.sound);
        musicToggler?.SetStatus(settings.music);
        soundSwitch?.SetQuietly(settings.sound);
        musicSwitch?.SetQuietly(settings.music);
        vibrationSwitch?.SetQuietly(settings.vibration);
        musicVolumeSlider?.SetQuietly(settings.musicVolume);
    }
}
