namespace Spindrift.Gameplay;

public interface IKeysShortagePopup
{
    /// <summary>Offers keys for a chest and calls back once the player holds enough of them.</summary>
    void Show(ChestType chest, int cost, Action enough);
}

public enum ChestType
{
    COMM = 0,
    RARE = 1,
    EPIC = 2,
    STORE = 3,
}
