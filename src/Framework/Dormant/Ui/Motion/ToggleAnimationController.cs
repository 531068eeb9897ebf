namespace Spindrift.Dormant;

/// <summary>Tells the animator of a toggle whether it is on, and selects the toggle when its own, larger area is clicked.</summary>
public sealed class ToggleAnimationController : Component, IClickHandler
{
    public const string Selected = "Selected", Normal = "Normal";

    public Toggle toggle = null!;
    public Animator toggleAnimator = null!;
    public ToggleGroup? toggleGroup;

    protected override void Start()
    {
        toggle.Changed += Show;
        if (toggleGroup != null) toggle.Group = toggleGroup;
        Show(toggle.Value);
    }

    protected override void Destroyed() => toggle.Changed -= Show;

    void IClickHandler.Click(Pointer finger)
    {
        if (toggle.IsUsable && !toggle.Object.Box!.Contains(finger.At)) toggle.Value = true;
    }

    void Show(bool isOn)
    {
        toggleAnimator.ResetTrigger(isOn ? Normal : Selected);      // if it changes twice in a frame, the last change counts
        toggleAnimator.SetTrigger(isOn ? Selected : Normal);
    }
}
