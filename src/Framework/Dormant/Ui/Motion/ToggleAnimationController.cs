namespace Spindrift.Dormant;

/// <summary>Tells a toggle's animator whether it is on, and lets a click anywhere on its own, larger box choose the toggle.</summary>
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
        toggleAnimator.ResetTrigger(isOn ? Normal : Selected);      // of two changes in one frame the later counts
        toggleAnimator.SetTrigger(isOn ? Selected : Normal);
    }
}
