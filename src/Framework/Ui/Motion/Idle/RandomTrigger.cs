namespace Spindrift.Framework;

/// <summary>
/// Sets one of the triggers "rand0", "rand1", … at random after its state has played for a while, never the same twice in a row.
/// </summary>
public sealed class RandomTrigger : StateBehaviour
{
    public int maxRandomNumber;

    /// <summary>The cycle of the state at whose start it chooses; 0 to choose when the state is entered.</summary>
    public int idlePeriod = 1;

    string?[]? _triggers;
    bool _triggerIsSet;
    int _lastUsedRandom = -1;

    public override void OnStateEnter(Animator animator, StateInfo info)
    {
        _triggerIsSet = false;
        if (idlePeriod == 0) Choose(animator);
    }

    public override void OnStateUpdate(Animator animator, StateInfo info)
    {
        if (!_triggerIsSet && MathF.Ceiling(info.NormalizedTime) >= idlePeriod) Choose(animator);
    }

    void Choose(Animator animator)
    {
        var number = IdleDice.Below(maxRandomNumber + 1);
        if (number == _lastUsedRandom) number = number < maxRandomNumber ? number + 1 : Math.Max(0, number - 1);
        (_lastUsedRandom, _triggerIsSet) = (number, true);
        _triggers ??= new string[maxRandomNumber + 1];
        animator.SetTrigger(_triggers[number] ??= $"rand{number}");
    }
}
