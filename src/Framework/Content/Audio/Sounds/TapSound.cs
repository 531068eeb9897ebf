namespace Spindrift.Framework;

/// <summary>The sound of a touched control. Requests to play it again for the same click are ignored.</summary>
sealed class TapSound : SimpleSound
{
    Control? _touched;

    public override void Play()
    {
        if (_touched.Live() is not { SincePressChange: 0 }) base.Play();
    }

    protected override void Enable() => Control.Touched += Tap;

    protected override void Disable() => Control.Touched -= Tap;

    void Tap(Control control)
    {
        _touched = null;
        if (control.IsUsable) AudioManager.Instance?.SoundController.Play(control.TapSound ?? shortName);
        else Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.DullTap);
        _touched = control;
    }
}
