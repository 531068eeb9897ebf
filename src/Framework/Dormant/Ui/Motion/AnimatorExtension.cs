/*
 * Offers the animator's parameter check as an extension method with another name.
 */
namespace Spindrift.Dormant;

public static class AnimatorExtension
{
    public static bool ContainsParameter(this Animator anim, string name) => anim.HasParameter(name);
}
