namespace Spindrift.Framework;

public static class FlightPresets
{
    /// <summary>Several icons that fly to their counter.</summary>
    public const string Hud = "hud";

    /// <summary>A single icon that flies to its counter, or away from it when a ticket is spent.</summary>
    public const string Default = "default", Back = "back";

    /// <summary>A reward that pops out of its chest into its slot.</summary>
    public const string PopOut = "popOut";

    /// <summary>A whole card that moves back first, then shrinks into a slot or counter.</summary>
    public const string Card = "card";

    public static FlyingRewardParametersPresetsContainer Create()
    {
        Curve easeIn = Slopes(0, 2), backOut = Slopes(4.7f, 0);
        var one = new FlyingRewardParametersPreset
        {
            presetName = Default, flyTime = 0.75f, moveCurve = easeIn, flyCurve = Bow(120), scaleTo = new(0.6f), scaleCurve = easeIn,
            notify = FlyingRewardNotificationType.AfterFirstObject,
        };
        return new()
        {
            presets =
            [
                one,
                one with { presetName = Hud, amountObjects = 6, delayBetweenObjects = 0.05f, burst = Burst.Reach },
                one with { presetName = Back, reverse = true, scaleTo = new(0), scaleCurve = Curve.Through((0.75f, 0), (1, 1)) },
                one with { presetName = Card, flyTime = 0.5f, moveCurve = Slopes(-1.6f, 1), flyCurve = Bow(60), scaleTo = new(0.14f) },
                new() { presetName = PopOut, flyTime = 0.35f, moveCurve = backOut, scaleTo = new(1), scaleCurve = backOut },
            ],
        };
    }

    /// <summary>A curve from 0 to 1 with the given slopes at its ends.</summary>
    static Curve Slopes(float first, float last) => new(new CurveKey(0, 0, Out: first), new CurveKey(1, 1, In: last));

    static Curve Bow(float height) => new(new CurveKey(0, 0, Out: 4 * height), new CurveKey(1, 0, In: -4 * height));
}
