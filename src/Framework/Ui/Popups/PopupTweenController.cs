namespace Spindrift.Framework;

/// <summary>Special animations for opening and closing a popup.</summary>
public sealed class PopupTweenController : Component
{
    public CustomTweener? appAnim, disappAnim;
}
