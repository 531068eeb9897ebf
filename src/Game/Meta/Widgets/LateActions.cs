namespace Spindrift.Meta;

/// <summary>
/// Holds back the buttons of a window that opens in the middle of a run, so that a tap intended for an upgrade neither starts an ad nor
/// ends the run.
/// </summary>
public sealed class LateActions : Component
{
    /// <summary>Seconds before the buttons can appear.</summary>
    const float After = 0.6f;

    readonly CanvasGroup _group = new() { BlocksTouches = false };

    /// <summary>Whether the buttons accept touches.</summary>
    public bool AreOpen => _group.BlocksTouches;

    /// <summary>Hides the buttons, and shows them later.</summary>
    /// <param name="mustWait">Whether something else still has to appear before them.</param>
    public void Bring(Func<bool>? mustWait = null)
    {
        Close();
        Object.CancelTweens();
        _group.Alpha = 0;
        Run(Appear());

        IEnumerator Appear()
        {
            yield return Wait.RealSeconds(After);
            while (mustWait?.Invoke() == true) yield return null;
            _group.Fade(visible: true);
            _group.BlocksTouches = true;
        }
    }

    /// <summary>Ends touches while the buttons keep their look, for a window that is about to close.</summary>
    public void Close()
    {
        StopRoutines();
        _group.BlocksTouches = false;
    }

    protected override void Wake() => Object.Add(_group);
}
