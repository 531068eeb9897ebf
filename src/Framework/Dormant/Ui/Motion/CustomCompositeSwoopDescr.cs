namespace Spindrift.Dormant;

/// <summary>Tweens that pause together. The first one alone completes and is cancelled.</summary>
public sealed class CustomCompositeSwoopDescr(Tween descr, params Tween[] others) : CustomSwoopDescr(descr)
{
    readonly Tween[] _descrs = [descr, .. others];

    public override bool IsPaused
    {
        get => Array.TrueForAll(_descrs, static tween => tween.IsPaused);
        set
        {
            if (value == IsPaused) return;
            foreach (var tween in _descrs) tween.IsPaused = value;
        }
    }
}
