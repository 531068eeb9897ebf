namespace Spindrift.Framework;

/// <summary>The two movements of a popup that does not come and go like the others.</summary>
public sealed class PopupTweenController : Component
{
    public CustomTweener? appAnim, disappAnim;
}
