using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// The parts of the HUD that a run talks to. Each registers itself here when it wakes; a run works without those that are missing.
/// </summary>
public static class RunHud
{
    sealed class Shared
    {
        public IRunControls? Controls;
        public IRunExperience? Experience;
        public IRunStats? Stats;
        public IDamageCounter? DamageCounter;
        public IFloatingTexts? Texts;
        public bool ShowDamage = true;
    }

    static Shared Now => Game.Shared<Shared>();

    public static IRunControls? Controls
    {
        get => Now.Controls.Live();
        set => Now.Controls = value;
    }

    public static IRunExperience? Experience
    {
        get => Now.Experience.Live();
        set => Now.Experience = value;
    }

    public static IRunStats? Stats
    {
        get => Now.Stats.Live();
        set => Now.Stats = value;
    }

    public static IDamageCounter? DamageCounter
    {
        get => Now.DamageCounter.Live();
        set => Now.DamageCounter = value;
    }

    public static IFloatingTexts? Texts
    {
        get => Now.Texts.Live();
        set => Now.Texts = value;
    }

    /// <summary>Whether every hit shows its damage. Otherwise only critical hits do.</summary>
    public static bool ShowDamage
    {
        get => Now.ShowDamage;
        set => Now.ShowDamage = value;
    }
}
