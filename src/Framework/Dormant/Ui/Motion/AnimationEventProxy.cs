/*
 * Resends each animation event to the target as a message. An event calls the public method of its
 * name, and that method passes its own name to Forward, with the event's text or number if it has
 * one. The method names are therefore the messages: renaming one changes both the event it
 * receives and the message it sends.
 */
using System.Runtime.CompilerServices;

namespace Spindrift.Dormant;

/// <summary>Forwards the events of an animator's clips to another object.</summary>
public sealed class AnimationEventProxy : Component
{
    public SceneObject target = null!;

    public void DoComplete() => Forward();

    public void Play(string text) => Forward(text);

    public void DestroySelf() => Forward();

    public void DestroyBlueprint() => Forward();

    public void setSortingLayer(string text) => Forward(text);

    public void setDefaultSortingLayer() => Forward();

    public void destroySelf() => Forward();

    public void fly() => Forward();

    public void PlaySoundEvent(string text) => Forward(text);

    public void ApplyDamage() => Forward();

    public void DestroyBlock() => Forward();

    public void StartVacuum() => Forward();

    public void DamageAllAround() => Forward();

    public void OnWaitForCollapseFinish() => Forward();

    public void destroy() => Forward();

    public void _destroySelfImmediate() => Forward();

    public void playSound(string text) => Forward(text);

    public void LoadScene() => Forward();

    /// <summary>Forwards the event "Destroy"; the proxy itself is not destroyed.</summary>
    public new void Destroy() => Forward();

    public void OnAppAnimComplete() => Forward();

    public void OnDisappAnimComplete() => Forward();

    public void StartFly(int number) => Forward(number);

    public void OnArrowReady() => Forward();

    public void OnAnimationEnd() => Forward();

    public void DoCalls() => Forward();

    /// <summary>
    /// The compiler fills in the calling method's name, so StartFly(3) sends "StartFly" with 3,
    /// while fly() sends "fly" with null.
    /// </summary>
    void Forward(object? argument = null, [CallerMemberName] string message = "") => target.Send(message, argument);
}
