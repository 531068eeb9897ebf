namespace Spindrift.Dormant;

/// <summary>Pauses several tweens together. Only the first one is completed or cancelled.</summary>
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
