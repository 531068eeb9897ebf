namespace Spindrift.LiveOps;

/// <summary>The parameters of one kind of bonus.</summary>
public abstract class BonusModel(GameParametersCollection parameters, int usualHour = 8, int usualLevel = 6)
{
    /// <summary>The local hour at which the next reward becomes available.</summary>
    public readonly int resetHour = parameters.GetInt("resetHour", usualHour);

    public readonly int availableFromLevel = parameters.GetInt("availableFromLevel", usualLevel);

    /// <summary>Whether the popup opens by itself.</summary>
    public readonly bool needToShowPopup = parameters.GetString("showPopup", "") == "true";

    public abstract string Name { get; }

    public abstract string PopupName { get; }

    /// <summary>False if the parameters lack something essential.</summary>
    public virtual bool IsModelAvailable => true;

    public BonusUserData userData => field ??= CreateBonusUserData();

    /// <summary>Creates a product from a text like "SOF2=300, HAR1=3". An unreadable text is logged and gives null.</summary>
    internal static ProductModel? ProductOf(string name, string reward) =>
        SimpleModificationsStringParser.TryParse(reward, $"The bonus reward {name} is left out") is { } goods
            ? ProductOf(name, goods)
            : null;

    internal static ProductModel ProductOf(string name, List<UDModification> goods) =>
        new(-1, name, new DailyBonusProductModificationsBehaviour()) { modifications = goods };

    protected abstract BonusUserData CreateBonusUserData();
}
