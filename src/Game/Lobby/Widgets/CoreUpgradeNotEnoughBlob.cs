namespace Spindrift.Lobby;

/// <summary>A hint on the button of an upgrade: it says that coins are missing when the player taps it without having enough.</summary>
public sealed class CoreUpgradeNotEnoughBlob : HintBubble
{
    public const string TextKey = "not_enough_coins";

    public required Func<bool> NotEnoughCurrency;

    public void Show() => Show(Loc.Get(TextKey));

    protected override void Enable() => Control.Touched += Hear;

    protected override void Disable()
    {
        Control.Touched -= Hear;
        base.Disable();
    }

    void Hear(Control touched)
    {
        if ((touched.Object == Object || touched.Object.IsBelow(Object)) && NotEnoughCurrency()) Show();
    }
}
