using System.Globalization;

namespace Spindrift.DebugTools;

/// <summary>Sets the speed of the game, until the game itself changes it again.</summary>
public sealed class DebugToolTimeScaleChanger : BaseDebugComponent
{
    public readonly Slider timeScaleValue = new() { Highest = 5 };
    public readonly Label currentScale = Fonts.Number(40).Says();

    /// <summary>Sets the speed, unless a popup is open, which may have stopped time itself.</summary>
    public void SetTimeScale(float value)
    {
        if (Resolver.Find<IPopupManager>()?.ActivePopup is null) Time.Scale = MathF.Round(value * 100) / 100;
    }

    public void SetZero() => SetTimeScale(0);

    public void SetOne() => SetTimeScale(1);

    public void setTwo() => SetTimeScale(2);

    protected override SceneObject[] Layout() =>
    [
        new SceneObject("Scale", Box.Across(ToolParts.Height))
        {
            currentScale.In(Box.FromLeft(120)), timeScaleValue.Framed(Box.Fill(left: 160, right: 28)),
        },
        Beside(Does("0", SetZero), Does("1", SetOne), Does("2", setTwo)),
    ];

    protected override void Init()
    {
        timeScaleValue.Changed = SetTimeScale;
        this.Follow(() => currentScale.Text = Time.Scale.ToString("F2", CultureInfo.InvariantCulture)).Value(static () => Time.Scale);
    }

    protected override void LateUpdate() => timeScaleValue.SetQuietly(Time.Scale);
}
