using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Raises a toggle's icon while it is on.</summary>
public sealed class ToggleIconTextTween : Component
{
    public SceneObject iconTransform = null!;
    public Toggle toggle = null!;
    public float iconMoveDistance = 30, animationDuration = 0.5f;

    Vector2 _originalIconPosition;
    Tween? _move;

    protected override void Start()
    {
        _originalIconPosition = iconTransform.Box!.Place;
        iconTransform.Box.Place = PlaceWhen(toggle.Value);
        toggle.Changed += Move;
    }

    protected override void Destroyed() => toggle.Changed -= Move;

    /// <summary>Moves the icon from its present position, so it can turn back midway.</summary>
    void Move(bool isOn)
    {
        _move?.Cancel();
        _move = iconTransform.Box.SlideTo(PlaceWhen(isOn), animationDuration).Ease(Ease.Linear);
    }

    Vector2 PlaceWhen(bool isOn) => _originalIconPosition + new Vector2(0, isOn ? iconMoveDistance : 0);
}
