using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>The chests that modes pay, by the names that their settings have for the contents.</summary>
public static class ModeChest
{
    /// <summary>Any other name counts as <see cref="Epic"/>.</summary>
    public const string Common = "Def", Rare = "Rare", Epic = "Epic";

    /// <summary>Without the collection of cards a chest is empty.</summary>
    public static bool CanGrant => CardsManager.Instance is not null;

    public static ChestType ToType(string? content) =>
        content switch { Common => ChestType.COMM, Rare => ChestType.RARE, _ => ChestType.EPIC };

    public static string ToView(string? content) => content switch { Common => "bronze", Rare => "silver", _ => "gold" };

    /// <summary>Cards, coins and gems are the player's at once. Mark what has earned them in the same frame: one save has both.</summary>
    public static List<PrizeInformation> Grant(string? content) => ChestPrizes.Grant(ToType(content));
}
