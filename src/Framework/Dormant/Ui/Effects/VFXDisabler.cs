namespace Spindrift.Dormant;

/// <summary>Switches the effect that it stands on off when the game has run too slowly for half a minute.</summary>
public sealed class VFXDisabler : Component
{
    public const float CHECK_TIME = 30;

    /// <summary>At this rate or below, the effect goes.</summary>
    public int minTargetFPS = 30;

    bool _frameCheck;

    protected override void Enable() => Run(Watch());

    protected override void Disable() => StopRoutines();

    // Counts what is drawn: a slow frame is played as several, so the clock's own count never falls low.
    IEnumerator Watch()
    {
        while (true)
        {
            var (begin, frames) = (Time.UnscaledNow, 0);
            for (; Time.UnscaledNow - begin <= CHECK_TIME; frames++) yield return Wait.FrameEnd;
            var isSlow = _frameCheck && frames / (Time.UnscaledNow - begin) <= minTargetFPS;
            _frameCheck = true;         // the first half minute has the loading in it
            if (!isSlow) continue;
            Object.ActiveSelf = false;
            yield break;
        }
    }
}
