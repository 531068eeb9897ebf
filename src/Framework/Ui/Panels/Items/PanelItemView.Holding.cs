namespace Spindrift.Framework;

/// <summary>Showing for a while, such as for a reward that flies to a hidden counter.</summary>
public partial class PanelItemView
{
    /// <summary>It draws the eye by itself, and needs no <see cref="IUIAccent"/>.</summary>
    public bool useSelfInAccent;

    readonly Queue<IHoldProvider?> _holders = [];
    Routine? _hold;

    /// <summary>It shows until no holder is busy. Then it does what was last asked of it, before or meanwhile.</summary>
    public void TemporaryShow(IHoldProvider? holder)
    {
        if (!IsOn) return;
        _holders.Enqueue(holder);
        if (_holders.Count == 1) _hold = Run(HoldCoroutine());
    }

    protected virtual void TemporaryStartShowing()
    {
        if (!useSelfInAccent) Resolver.Find<IUIAccent>()?.Show(Object);
    }

    protected virtual void TemporaryFinishShowing() => Resolver.Find<IUIAccent>()?.Hide(Object);

    protected virtual void ShowAccentArt() { }

    IEnumerator HoldCoroutine()
    {
        var wasHidden = false;
        try
        {
            while (IsAnimating) yield return null;
            wasHidden = IsHide;
            if (wasHidden)
            {
                TemporaryStartShowing();
                ShowAccentArt();
                Slide(isIn: true, animated: true);
                while (IsAnimating) yield return null;
            }
            for (; _holders.Count > 0; _holders.Dequeue())
                while (_holders.Peek().Live() is { IsBusy: true }) yield return null;
        }
        finally
        {
            _holders.Clear();
            if (wasHidden) TemporaryFinishShowing();
            if (_pendingHide) Hide(animatedHide: IsOn);
        }
    }
}
