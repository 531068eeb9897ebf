namespace Spindrift.Framework;

/// <summary>Temporary display, such as while a reward flies to a hidden counter.</summary>
public partial class PanelItemView
{
    /// <summary>Whether it highlights itself without an <see cref="IUIAccent"/>.</summary>
    public bool useSelfInAccent;

    readonly Queue<IHoldProvider?> _holders = [];
    Routine? _hold;

    /// <summary>Shows the item until no holder is busy, then applies the last request to show or hide it.</summary>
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
