namespace Spindrift.LiveOps;

/// <summary>What the parameters say of one kind of bonus.</summary>
public abstract class BonusModel(GameParametersCollection parameters, int usualHour = 8, int usualLevel = 6)
{
    /// <summary>Of the local day: then the next reward waits.</summary>
    public readonly int resetHour = parameters.GetInt("resetHour", usualHour);

    public readonly int availableFromLevel = parameters.GetInt("availableFromLevel", usualLevel);

    /// <summary>Its popup opens by itself.</summary>
    public readonly bool needToShowPopup = parameters.GetString("showPopup", "") == "true";

    public abstract string Name { get; }

    public abstract string PopupName { get; }

    /// <summary>False when the document lacks something that it cannot do without.</summary>
    public virtual bool IsModelAvailable => true;

    public BonusUserData userData => field ??= CreateBonusUserData();

    /// <summary>A product of "SOF2=300, HAR1=3". A text that cannot be read is logged and gives none.</summary>
    internal static ProductModel? ProductOf(string name, string reward) =>
        SimpleModificationsStringParser.TryParse(reward, $"The bonus reward {name} is left out") is { } goods
            ? ProductOf(name, goods)
            : null;

    internal static ProductModel ProductOf(string name, List<UDModification> goods) =>
        new(-1, name, new DailyBonusProductModificationsBehaviour()) { modifications = goods };

    protected abstract BonusUserData CreateBonusUserData();
}
