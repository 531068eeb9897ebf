using static Spindrift.Meta.SkinType;

namespace Spindrift.Meta;

/// <summary>Rolls the contents of skin chests. Skin cards are saved at once; gems must be credited by the caller.</summary>
public sealed partial class SkinsManager
{
    int[] availableSkinBallIds = [], availableSkinTrailIds = [];

    public bool CheckLockedSkin(SkinType skinType) => _balls.Locked(skinType).Length + _trails.Locked(skinType).Length > 0;

    /// <summary>Whether a skin of that type is locked. Also selects the locked ones as candidates for <see cref="GetSkinInfo"/>.</summary>
    public bool HasLockedSkin(SkinType skinType)
    {
        (availableSkinBallIds, availableSkinTrailIds) = (_balls.Locked(skinType), _trails.Locked(skinType));
        return availableSkinBallIds.Length + availableSkinTrailIds.Length > 0;
    }

    /// <summary>Gives one or two cards of a random candidate. Call <see cref="HasLockedSkin"/> first; it must have returned true.</summary>
    public PrizeInformation GetSkinInfo()
    {
        var isBall = availableSkinTrailIds.Length == 0 || (availableSkinBallIds.Length > 0 && Dice.Chance(0.5f));
        var (shelf, ids) = isBall ? (_balls, availableSkinBallIds) : (_trails, availableSkinTrailIds);
        return shelf.Give(ids[Dice.Range(0, ids.Length)], Dice.Range(1, 3));
    }

    public PrizeInformation GetGemsInfo(ChestType chestType) => new(PrizeType.GEM, "Gems", m_gemSprite, chestType switch
    {
        ChestType.RARE => Dice.Range(2, 4),
        ChestType.EPIC => Dice.Range(3, 6),
        _ => Dice.Range(1, 3),
    });

    public PrizeInformation[] CalculatePrizes(ChestType chestType)
    {
        var roll = Dice.Range(0, 100);
        return chestType switch
        {
            ChestType.RARE => [.. FirstLocked(roll < 35 ? [RARE, COMMON] : [COMMON, RARE]), GetGemsInfo(chestType)],
            ChestType.EPIC => [.. FirstLocked(RARE), .. FirstLocked(EPIC), GetGemsInfo(chestType)],
            ChestType.STORE =>
                OrGems(FirstLocked(roll < 70 ? [COMMON, RARE, EPIC] : roll < 95 ? [RARE, COMMON, EPIC] : [EPIC, RARE, COMMON])),
            _ => OrGems(roll < 70 ? FirstLocked(COMMON) : []),
        };

        PrizeInformation[] OrGems(PrizeInformation[] skin) => skin.Length > 0 ? skin : [GetGemsInfo(ChestType.COMM)];
    }

    /// <summary>Gives cards of a skin of the first type that has a locked one. Returns nothing when there is none.</summary>
    PrizeInformation[] FirstLocked(params SkinType[] types) => types.Any(HasLockedSkin) ? [GetSkinInfo()] : [];
}
