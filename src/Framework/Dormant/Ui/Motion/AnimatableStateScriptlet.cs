using System.Globalization;

namespace Spindrift.Dormant;

/// <summary>
/// Uses each animation name as a state of its object's animator. A state requested by its short name is ended by an
/// <see cref="AnimatablePopupBehaviour"/>, one by its full path by an <see cref="AnimatableStopOnEnterPopupBehaviour"/>.
/// </summary>
public sealed class AnimatableStateScriptlet : CallingBackAnimatable
{
    readonly Dictionary<int, string> _namesOfHashes = [];

    protected override bool TellsNamesApart => true;

    Animator? Animator => field ??= Object.Get<Animator>();

    public override void StartAnimation(string animationName)
    {
        if (!string.IsNullOrEmpty(animationName) && Animator is { } animator)
        {
            animator.Enabled = true;
            if (animator.HasState(animationName))
            {
                _namesOfHashes[TextHash.Of(animationName)] = animationName;
                animator.Rebind();
                IsRunning = true;
                animator.Play(animationName);
                return;
            }
        }
        StopAnimation(animationName);
    }

    /// <summary>Ends the animation with this name, or this hash as text. If neither has a callback, the default one is called.</summary>
    public override void StopAnimation(string animationName)
    {
        IsRunning = false;
        if (Answer(animationName)) return;
        var isHash = int.TryParse(animationName, CultureInfo.InvariantCulture, out var hash);
        if (!isHash || !_namesOfHashes.TryGetValue(hash, out var name) || !Answer(name)) Answer();
    }
}
