using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tools;

/// <summary>A control that would receive a touch now, and a pixel at which it does.</summary>
/// <param name="IsDragged">Whether the control is made for dragging, like a list or a slider, and not for tapping.</param>
public sealed record Target(SceneObject Object, Vector2 At, bool IsDragged)
{
    /// <summary>The control's path in the scene. It does not depend on texts, and is the same each time its window opens.</summary>
    public string Path { get; } = PathOf(Object);

    /// <summary>Whether the control has a highlighted colour, as Play, Claim and prices do.</summary>
    public bool IsLit => IsUpgrade || (Object.Get<PushButton>()?.Tones is { } tones && tones != Tones.Neutral && tones != Tones.Off);

    public bool IsUpgrade => Object.Get<UpgradeButton>() != null;

    public override string ToString()
    {
        var words = Object.AllBelow<Label>(inactive: false).Select(static label => label.Text).Where(static text => text != "").Take(2);
        return $"{Path} \"{string.Join(' ', words).ReplaceLineEndings(" ")}\"";
    }

    internal static string PathOf(SceneObject o)
    {
        if (o.Parent is not { Parent: not null } parent) return o.Name;
        var namesakesBefore = parent.Children.TakeWhile(other => other != o).Count(other => other.Name == o.Name);
        return $"{PathOf(parent)}/{o.Name}{(namesakesBefore > 0 ? namesakesBefore + 1 : "")}";
    }
}
