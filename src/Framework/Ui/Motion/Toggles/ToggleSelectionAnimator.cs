/*
 * Splits the work in two: a toggle turning on only records the target and where the highlight is
 * now, and LateUpdate does the moving. Each frame blends from that record to the target's current
 * place and size, so a target that moves during the slide is still met.
 */
using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Slides a highlight to the selected toggle of a group, and keeps it there when the layout changes.</summary>
public sealed class ToggleSelectionAnimator : Component
{
    public SceneObject selectionImage = null!;
    public float animationDuration = 0.25f;
    public ToggleGroup toggleGroup = null!;

    SceneObject? _currentlySelectedToggle;
    Vector3 _startPosition;
    Vector2 _startSize;
    float _elapsed;

    /// <summary>
    /// Starting from the highlight's present state lets a new selection interrupt a slide without a
    /// jump.
    /// </summary>
    public void MoveSelection(SceneObject targetToggle) =>
        (_currentlySelectedToggle, _startPosition, _startSize, _elapsed) =
            (targetToggle, selectionImage.WorldPosition, selectionImage.Box!.Size, 0);

    protected override void Start()
    {
        foreach (var toggle in toggleGroup.Object.AllBelow<Toggle>(inactive: false))
        {
            toggle.Changed += isOn =>
            {
                if (isOn) MoveSelection(toggle.Object);
            };
        }
    }

    protected override void LateUpdate()
    {
        if (_currentlySelectedToggle.Live() is not { } chosen) return;
        var (position, size) = (chosen.WorldPosition, chosen.Box!.Size);
        // With a duration of 0.25, an elapsed 0.1 gives 40% of the way. Afterwards the target's
        // values apply unblended; a zero duration skips the division.
        if (_elapsed < animationDuration)
        {
            position = Vector3.Lerp(_startPosition, position, _elapsed / animationDuration);
            size = Vector2.Lerp(_startSize, size, _elapsed / animationDuration);
            _elapsed += Time.Delta;
        }
        if (!Near.Same(selectionImage.Box!.Size, size)) selectionImage.Box.Size = size;
        if (!Near.Same(selectionImage.WorldPosition, position)) selectionImage.WorldPosition = position;
    }
}
