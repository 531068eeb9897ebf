/*
 * Makes a target follow an animated bone and holds _posComp at a fixed place in the world. Init
 * hands the compensator to the animator's state behaviours, which activate, pause, reset or
 * disable it as states change. While it is active and not paused, each LateUpdate calls
 * DoPosition, which works from the anchor stored at activation.
 */
using System.Numerics;

namespace Spindrift.Dormant;

public enum CompensatorMode
{
    disabled,
    compensation,
}

/// <summary>Moves a target along with an animated bone, while the figure that the bone belongs to stays in place.</summary>
public sealed class AnimatorTransformCompensator : Component
{
    public SceneObject boneRoot = null!;

    /// <summary>The axes to compensate.</summary>
    public bool xPos = true, yPos = true, zPos = true, xRot = true, yRot = true, zRot = true;

    SceneObject? _posTarget, _posComp, _rotateTarget;
    Vector3 _anchor;
    CompensatorMode _mode;

    public bool IsPaused { get; private set; }

    /// <param name="rotateComp">Not used, since rotations are not compensated.</param>
    public void Init(SceneObject posTarget, SceneObject rotateTarget, SceneObject? rotateComp, SceneObject posComp, Animator animator)
    {
        (_posTarget, _rotateTarget, _posComp) = (posTarget, rotateTarget, posComp);
        foreach (var behaviour in animator.GetBehaviours<AnimatorTransformCompensatorStateBehaviour>()) behaviour.Init(this);
    }

    public void DeInit(Animator? animator)
    {
        foreach (var behaviour in animator?.GetBehaviours<AnimatorTransformCompensatorStateBehaviour>() ?? []) behaviour.DeInit();
    }

    public void InitLocal() => _anchor = _posComp?.WorldPosition ?? default;

    public void ActivateCompensation()
    {
        // Only the step out of disabled takes a new anchor. A second activation, as from a
        // following state, keeps the old one, so _posComp does not drift.
        if (_mode == CompensatorMode.disabled) InitLocal();
        _mode = CompensatorMode.compensation;
    }

    /// <summary>
    /// Clears the pause as well, or the next activation would have no effect until resumed.
    /// </summary>
    public void DisableCompensator() => (_mode, IsPaused) = (CompensatorMode.disabled, false);

    public void PauseCompensator() => IsPaused = true;

    public void ResumeCompensator() => IsPaused = false;

    public void ResetCompensationPositions() => _posComp?.Position = Vector3.Zero;

    public void DoPosition()
    {
        if (!Life.Alive(_posTarget) || !Life.Alive(_posComp) || !(xPos || yPos || zPos)) return;
        // The target moves first, so that _posComp is put back afterwards even if it hangs below
        // the target. With only xPos set, a bone at (5, 1, 0), a target at (2, 3, 0) and an anchor
        // of (1, 1, 0), the target goes to (5, 3, 0) and _posComp to (1, 3, 0).
        var place = _posTarget.WorldPosition = OnAxes(boneRoot.WorldPosition, _posTarget.WorldPosition);
        _posComp.WorldPosition = OnAxes(_anchor, place);
    }

    /// <summary>
    /// Adds to the present angles, so calls accumulate: 90 twice turns each chosen axis by 180.
    /// </summary>
    public void DoRotation(float angle) => _rotateTarget?.Angles += new Vector3(xRot ? angle : 0, yRot ? angle : 0, zRot ? angle : 0);

    protected override void LateUpdate()
    {
        if (!IsPaused && _mode == CompensatorMode.compensation) DoPosition();
    }

    Vector3 OnAxes(Vector3 chosen, Vector3 other) => new(xPos ? chosen.X : other.X, yPos ? chosen.Y : other.Y, zPos ? chosen.Z : other.Z);
}
