/*
 * Counts from one alpha to the other and writes each value into the coloured parts found when the
 * tween is created.
 */
namespace Spindrift.Dormant;

/// <summary>Fades everything coloured on an object and below it.</summary>
public sealed class CustomAlphaTweener : CustomTweener
{
    public float from, to;

    public override CustomTweenDescr TweenTarget(EngineObject? target)
    {
        if (target is not SceneObject o) return Nothing();
        var parts = o.AllBelow<IColored>(inactive: true);
        // Applied at once, so that the old alpha does not show until the count's first step.
        Show(from);
        return Describe(o.Count(from, to, duration, Show));

        void Show(float alpha)
        {
            foreach (var part in parts) part.Color = part.Color with { A = alpha };
        }
    }
}
