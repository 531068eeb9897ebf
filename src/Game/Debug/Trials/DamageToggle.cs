namespace Spindrift.DebugTools;

/// <summary>Switches the damage numbers of normal hits on and off. Critical hits always show theirs.</summary>
public sealed class DamageToggle : Component
{
    public required Toggle toggle;

    public static bool ShowDamage { get => RunHud.ShowDamage; set => RunHud.ShowDamage = value; }

    protected override void Start()
    {
        ShowDamage = toggle.Value;
        toggle.Changed += static isOn => ShowDamage = isOn;
    }
}
