namespace Spindrift.Lobby;

/// <summary>A slider in the upper left corner that speeds up the game by up to ten times. A paused game stays paused.</summary>
public sealed class TimeScaleView : Component
{
    const float Fastest = 10;

    protected override void Wake()
    {
        var knob = new PlateFace().In(Box.On(0, 0.5f, 48, 48));
        var slider = new Slider { Lowest = 1, Highest = Fastest, Value = 1, Knob = knob };
        slider.Changed = scale => Resolver.Need<ITimeScale>().Set(this, scale);
        Object.Add(new Canvas { Order = 100 }.In(Box.Fill(), WellFace.Pill().At(40, 20, 400, 40, knob).With(slider)).Named("TimeScale"));
    }
}
