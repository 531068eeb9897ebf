namespace Spindrift.Framework;

/// <summary>Lists the classes of models and player data that a game has.</summary>
public interface IGEModulesFactory
{
    Type[] AllModelTypes { get; }

    /// <summary>The model classes that have player data.</summary>
    Type[] ModelTypes { get; }

    /// <summary>The classes of player data, in the order of <see cref="ModelTypes"/>.</summary>
    Type[] UdTypes { get; }

    AbstractModelProvider CreateJsonModelProvider(AbstractModelProviderStorageDriver driver);
}

/// <summary>The classes of this game, and the sources that load them.</summary>
public partial class GEModulesFactory : IGEModulesFactory
{
    public const string EconomyFileName = "gems.json", PlayerFileName = "ud.json";

    /// <summary>The model classes of the economy.</summary>
    public static readonly IReadOnlyList<Type> StartModelTypes =
    [
        typeof(UDModification), typeof(ProductModel), typeof(ProductPriceModel), typeof(ProductModificationLinkModel),
        typeof(ProductInGameCurrencyLinkModel), typeof(ResourceModel),
    ];

    public Type[] AllModelTypes => [.. StartModelTypes.Except(ModelTypes), .. ModelTypes];

    public Type[] ModelTypes => [typeof(LevelModel), typeof(ResourceModel), typeof(OfferModel), typeof(PersistentPrefModel)];

    public Type[] UdTypes =>
        [typeof(LevelModelUserData), typeof(ResourceUserData), typeof(OfferUserData), typeof(PersistentPrefUserData)];

    public static AbstractModelProvider CreateGemsJsonModelProvider(int version) => new GemsJsonModelProvider(EconomyFileName, version);

    public static AbstractModelProvider CreateOfferModelsProvider() => new OfferModelProvider();

    public static AbstractModelProvider CreateLevelModelProvider() => new LevelModelProvider();

    public static CompositeModelProvider CreateCompositeModelProvider(IReadOnlyDictionary<Type, AbstractModelProvider> providers)
    {
        var composite = new CompositeModelProvider();
        composite.Init(providers);
        return composite;
    }

    /// <summary>Creates the player's file, with a section for each class of <see cref="UdTypes"/>.</summary>
    public static GEUserDataFileStorage CreateUDFileStorage() => new(
        PlayerFileName, [typeof(ResourceUserData), typeof(LevelModelUserData), typeof(OfferUserData), typeof(PersistentPrefUserData)],
        ["resources", "lvls", "offers", PersistentPrefUserData.UD_TABLE_NAME]);
}

public sealed class SimpleGEModulesFactory : GEModulesFactory
{
    public override AbstractModelProvider CreateJsonModelProvider(AbstractModelProviderStorageDriver driver) =>
        CreateEditorJsonModelProvider(driver);
}
