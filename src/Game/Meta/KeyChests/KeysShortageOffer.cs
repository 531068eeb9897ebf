namespace Spindrift.Meta;

public sealed class KeysShortageOffer : IKeysShortagePopup
{
    public void Show(ChestType chest, int cost, Action enough) => KeysShortagePopup.Show(chest, cost, enough);
}
