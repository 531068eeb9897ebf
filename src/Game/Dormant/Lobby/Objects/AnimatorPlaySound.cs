namespace Spindrift.Dormant;

/// <summary>Plays a sound for as long as its state lasts. It is silent while time is stopped.</summary>
public sealed class AnimatorPlaySound : StateBehaviour
{
    public string soundEvent = "";

    float _timeScale;

    public override void OnStateEnter(Animator animator, StateInfo info)
    {
        _timeScale = Time.Scale;
        Sound(true);
    }

    public override void OnStateUpdate(Animator animator, StateInfo info)
    {
        if (_timeScale != Time.Scale) Sound((_timeScale = Time.Scale) != 0);
    }

    public override void OnStateExit(Animator animator, StateInfo info) => Sound(false);

    void Sound(bool plays)
    {
        if (plays) AudioManager.Instance?.SoundController.Play(soundEvent);
        else AudioManager.Instance?.SoundController.Stop(soundEvent);
    }
}

/// <summary>Stops a sound when its state is entered. On a group of states, only when the group is entered.</summary>
public sealed class AnimatorStopSounds : StateBehaviour
{
    public string soundGroup = "";

    bool _isOnMachine;

    public override void OnStateEnter(Animator animator, StateInfo info)
    {
        if (!_isOnMachine) Stop();
    }

    public override void OnStateMachineEnter(Animator animator, SubMachine machine)
    {
        _isOnMachine = true;
        Stop();
    }

    void Stop() => AudioManager.Instance?.SoundController.Stop(soundGroup);
}
