namespace Spindrift.Dormant;

/// <summary>Never provides an overlay.</summary>
public sealed class PlinthUIGUILockerProvider : GUILockerProvider
{
    protected override void Enable() { }
}
