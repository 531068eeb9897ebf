using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Dormant;

public static class PlinthExtensions
{
    /// <summary>An alpha below this means that the picture should fade out.</summary>
    const float Unseen = 0.1f;

    public static T ChangeAlpha<T>(this T g, float newAlpha) where T : IColored
    {
        g.Color = g.Color with { A = newAlpha };
        return g;
    }

    /// <summary>Fades a picture in from invisible, or out from full strength.</summary>
    public static void CrossFadeAlphaFixed<T>(this T image, float alpha, float duration, bool ignoreTimeScale)
        where T : Component, IColored =>
        image.FadeTo(alpha, duration).From(alpha < Unseen ? 1 : 0).Unscaled(ignoreTimeScale);

    /// <summary>A routine that passes a changing number to a function in each frame, ending exactly at the target.</summary>
    public static IEnumerator TweenAlpha(float from, float to, float duration, bool unscaled, Action<float> setter)
    {
        for (var elapsed = 0f; elapsed < duration; elapsed += unscaled ? Time.UnscaledDelta : Time.Delta)
        {
            setter(from + elapsed * (to - from) / duration);
            yield return null;
        }
        setter(to);
    }

    public static IEnumerator TweenAlpha(this IColored graphic, float from, float to, float duration, bool unscaled) =>
        TweenAlpha(from, to, duration, unscaled, alpha => graphic.ChangeAlpha(alpha));

    /// <summary>Sets the layer of everything below the object, but not its own.</summary>
    public static void SetChildLayers(this SceneObject t, int layer)
    {
        foreach (var child in t.Children) SceneNodeUtils.MoveToLayer(child, layer);
    }
}
