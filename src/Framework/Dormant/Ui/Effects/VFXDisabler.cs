namespace Spindrift.Dormant;

/// <summary>Deactivates the visual effect on its object if the game has run too slowly for half a minute.</summary>
public sealed class VFXDisabler : Component
{
    public const float CHECK_TIME = 30;

    /// <summary>The frame rate at or below which the effect is switched off.</summary>
    public int minTargetFPS = 30;

    bool _frameCheck;

    protected override void Enable() => Run(Watch());

    protected override void Disable() => StopRoutines();

    // Counts drawn frames: a slow frame is simulated as several, so the clock's own rate never drops.
    IEnumerator Watch()
    {
        while (true)
        {
            var (begin, frames) = (Time.UnscaledNow, 0);
            for (; Time.UnscaledNow - begin <= CHECK_TIME; frames++) yield return Wait.FrameEnd;
            var isSlow = _frameCheck && frames / (Time.UnscaledNow - begin) <= minTargetFPS;
            _frameCheck = true;         // the first half minute does not count, as it includes loading
            if (!isSlow) continue;
            Object.ActiveSelf = false;
            yield break;
        }
    }
}
