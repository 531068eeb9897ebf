namespace Spindrift.DebugTools;

/// <summary>A switch for an experiment to read.</summary>
public sealed class DamageToggle : Component
{
    sealed class Shared
    {
        public bool IsOn;
    }

    public required Toggle toggle;

    public static bool ShowDamage { get => Game.Shared<Shared>().IsOn; set => Game.Shared<Shared>().IsOn = value; }

    protected override void Start()
    {
        ShowDamage = toggle.Value;
        toggle.Changed += static isOn => ShowDamage = isOn;
    }
}
