namespace Spindrift.DebugTools;

/// <summary>
/// Shows the lowest frame rate of the last moment, coloured from green to red, so that even a single slow frame is noticed.
/// </summary>
public sealed class DebugToolShowFPS : BaseDebugComponent
{
    public readonly Label fpsText = Fonts.Number(56).Says(align: TextAlign.Left);
    public float lowestFpsTime = 0.25f;

    float _currentLowestFpsTime;
    int _currentLowestFps = int.MaxValue;

    protected override SceneObject[] Layout() => [fpsText.In(Box.Across(68))];

    protected override void Enable() => Run(DrawnFrames.Each(Count));

    void Count(float frame)
    {
        if (!IsReady) return;
        var target = Time.TargetFrameRate < 1 ? Game.Devices.Window.RefreshRate : Time.TargetFrameRate;
        var rate = frame > 0 ? (int)Math.Min(1 / frame, target - 1) : 0;
        _currentLowestFpsTime += frame;
        if (rate >= _currentLowestFps && _currentLowestFpsTime < lowestFpsTime) return;
        (_currentLowestFpsTime, _currentLowestFps) = (0, rate);
        var share = (float)rate / target;
        (fpsText.Text, fpsText.Color) = ($"{rate}", new Color(1 - share, share, 0));
    }
}
