namespace Spindrift.Framework;

/// <summary>The game's ways to fly.</summary>
public static class FlightPresets
{
    /// <summary>A handful of icons to their counter.</summary>
    public const string Hud = "hud";

    /// <summary>One icon to its counter, and one out of it: a ticket that is spent.</summary>
    public const string Default = "default", Back = "back";

    /// <summary>A prize out of its chest, to its place.</summary>
    public const string PopOut = "popOut";

    /// <summary>A whole card, which takes a run-up and shrinks into a slot or a counter.</summary>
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

    /// <summary>From 0 to 1, so steep at its two ends.</summary>
    static Curve Slopes(float first, float last) => new(new CurveKey(0, 0, Out: first), new CurveKey(1, 1, In: last));

    static Curve Bow(float height) => new(new CurveKey(0, 0, Out: 4 * height), new CurveKey(1, 0, In: -4 * height));
}
