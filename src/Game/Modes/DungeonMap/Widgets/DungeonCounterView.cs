using System.Globalization;

namespace Spindrift.Modes;

/// <summary>A counter in a pill that animates changes of its value.</summary>
public sealed class DungeonCounterView(Counter counter) : Component
{
    readonly CountUp _count = new();
    bool _hasValue;

    public static DungeonCounterView Mana() => new(new Counter(DungeonIcons.Mana) { Height = 80, TextSize = 62, Color = Palette.AzureHi });

    /// <summary>Builds the counter, aligned to the right margin.</summary>
    public SceneObject AtRight(float y) => new Row { Pack = Pack.End }.At(540, y, 500, counter.Height, counter.At(0, 0).With(this));

    /// <summary>Changes the value. The first one is shown without animation.</summary>
    public void SetValue(long amount)
    {
        if (_hasValue && amount == _count.Target) return;
        if (_hasValue && IsOn) Swell.Play(Object);
        _count.Start(_hasValue ? _count.Shown : amount, amount);
        _hasValue = true;
        Write();
    }

    public void SetText(string text) => counter.Text = text;

    protected override void Update()
    {
        if (_count.IsCounting && _count.Step(Time.UnscaledDelta)) Write();
    }

    void Write() => SetText(_count.Shown.ToString(CultureInfo.InvariantCulture));
}
