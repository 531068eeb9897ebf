/*
 * Forwards the value and the maximum to a Slider, and accepts both unchanged even when none is
 * set.
 */
namespace Spindrift.Dormant;

public sealed class UISlider : AbstractSlider
{
    public Slider? slider;

    protected override float SetMaxValueAction(float value)
    {
        slider?.Highest = value;
        return value;
    }

    protected override float SetValueAction(float value)
    {
        slider?.Value = value;
        return value;
    }
}
