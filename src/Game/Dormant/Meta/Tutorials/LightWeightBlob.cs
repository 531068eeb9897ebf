/*
 * Show and Hide both run Change, which sets IsTweening, waits for Animate and then updates
 * Visible. Init has to come first, since it fetches the animator; without one, Change switches the
 * objects with no wait.
 */
namespace Spindrift.Dormant;

/// <summary>A small highlight whose animator runs only while it appears or disappears. Requests during that time are ignored.</summary>
public sealed class LightWeightBlob : Component
{
    public required OnOffObjects visible;
    public string showAnimName = "show", hideAnimName = "hide";

    Animator? anim;

    public bool IsTweening { get; private set; }

    public bool Visible { get; private set; }

    public void Init(bool isVisible)
    {
        visible.SetStatus(isVisible);
        (Visible, IsTweening, anim) = (isVisible, false, Object.Get<Animator>());
        anim?.Enabled = false;
    }

    public IEnumerator Show() => Change(toVisible: true, showAnimName);

    public IEnumerator Hide() => Change(toVisible: false, hideAnimName);

    public IEnumerator Animate(string animName)
    {
        if (anim is null) yield break;
        anim.Enabled = true;
        anim.Play(animName);
        var hash = TextHash.Of(animName);
        // Waits a frame before the first check, so that the animator can enter the new state;
        // otherwise the loop could end at once.
        do yield return null;
        while (IsAnimatorPlaying(hash));
        anim.Enabled = false;
    }

    public bool IsAnimatorPlaying(int hash) => anim?.Current is { NormalizedTime: < 1 } now && now.State.ShortNameHash == hash;

    IEnumerator Change(bool toVisible, string animName)
    {
        if (IsTweening) yield break;
        IsTweening = true;
        // Showing needs the objects on before the animation, while hiding keeps them on until it
        // has ended.
        if (toVisible) visible.On();
        yield return Animate(animName);
        visible.SetStatus(toVisible);
        (IsTweening, Visible) = (false, toVisible);
    }
}
