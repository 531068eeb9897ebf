using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>The chests paid by modes, by the names used in their settings.</summary>
public static class ModeChest
{
    /// <summary>Names of the chests' contents. Any other name counts as <see cref="Epic"/>.</summary>
    public const string Common = "Def", Rare = "Rare", Epic = "Epic";

    /// <summary>Whether chests can be paid. Without the card collection they would be empty.</summary>
    public static bool CanGrant => CardsManager.Instance is not null;

    public static ChestType ToType(string? content) =>
        content switch { Common => ChestType.COMM, Rare => ChestType.RARE, _ => ChestType.EPIC };

    public static string ToView(string? content) => content switch { Common => "bronze", Rare => "silver", _ => "gold" };

    /// <summary>
    /// Pays the contents of a chest at once. Mark the reward as claimed in the same frame, so that both are saved together.
    /// </summary>
    public static List<PrizeInformation> Grant(string? content) => ChestPrizes.Grant(ToType(content));
}
