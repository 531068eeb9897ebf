/*
 * Keeps the number in the game's shared state, where static code can read it, while two buttons
 * change it through Add.
 */
namespace Spindrift.DebugTools;

/// <summary>Provides a number from 1 to 10 in steps of 0.5 for experiments.</summary>
public sealed class ExpMultiplierTest : Component
{
    sealed class Shared
    {
        public float Value = 3;
    }

    public required Button buttonMinus, buttonPlus;
    public required Label textValue;

    public static float multiplier { get => Game.Shared<Shared>().Value; set => Game.Shared<Shared>().Value = value; }

    public void Minus() => Add(-0.5f);

    public void Plus() => Add(0.5f);

    protected override void Start()
    {
        buttonMinus.Clicked += Minus;
        buttonPlus.Clicked += Plus;
        Add(0);
    }

    /// <summary>
    /// Clamps after adding, so 10 plus 0.5 stays 10. A step of 0 just fills the label.
    /// </summary>
    void Add(float step) => textValue.Text = (multiplier = Math.Clamp(multiplier + step, 1, 10)).Written("#.#");
}
