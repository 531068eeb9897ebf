using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Sets the game's frame rate while its scene is shown.</summary>
public sealed class ControllingFPS : Component
{
    public FpsLimitTypeMode m_fpsLimitType;

    protected override void Start() => Time.TargetFrameRate = m_fpsLimitType switch
    {
        FpsLimitTypeMode.LIMIT_30 => 30,
        FpsLimitTypeMode.LIMIT_60 => 60,
        FpsLimitTypeMode.LIMIT_90 => 90,
        FpsLimitTypeMode.LIMIT_120 => 120,
        _ => -1,
    };
}

public enum FpsLimitTypeMode
{
    /// <summary>The display's own frame rate.</summary>
    UNLIMITED = 0,
    LIMIT_30 = 1,
    LIMIT_60 = 2,
    LIMIT_90 = 3,
    LIMIT_120 = 4,
}
