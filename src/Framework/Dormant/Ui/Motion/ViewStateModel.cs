/*
 * Applies up to four independent effects in one call: scale, rotation, animator trigger and sound.
 * Each has its own flag, and a flag that is set requires its target to be assigned.
 */
using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>A look and sound for an object, with slight random variation.</summary>
public sealed class ViewStateModel : Component
{
    public string _name = "";

    public bool _setRandomScale;
    public Vector3 _minScale, _maxScale;
    public SceneObject? _scaleRoot;

    public bool _setRandomRotate;
    public Vector3 _minRotate, _maxRotate;
    public SceneObject? _rotationRoot;

    public bool _setAnimatorTrigger;
    public string _animatorTrigger = "";
    public Animator? _animator;

    public bool _playSound;
    public List<SoundSource> _sound = [];

    internal void Apply()
    {
        // One random share serves all three axes, so the result lies on the line between both
        // ends: from (1, 1, 1) to (2, 2, 2), a share of 0.5 gives (1.5, 1.5, 1.5).
        if (_setRandomScale) _scaleRoot!.Scale = Vector3.Lerp(_minScale, _maxScale, IdleDice.Share());
        if (_setRandomRotate) _rotationRoot!.WorldRotation = Turn.FromAngles(Vector3.Lerp(_minRotate, _maxRotate, IdleDice.Share()));
        if (_setAnimatorTrigger)
        {
            // Set before the trigger, so that the state change it causes can already use the
            // number.
            _animator!.SetFloat("random", IdleDice.Share());
            _animator.SetTrigger(_animatorTrigger);
        }
        if (_playSound) _sound[IdleDice.Below(_sound.Count)].Play();
    }
}
