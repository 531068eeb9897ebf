namespace Spindrift.Framework;

// Sources made of a driver, a wrapper and strategies, which store the economy as JSON arrays.
public partial class GEModulesFactory
{
    /// <summary>Paths of the <see cref="StartModelTypes"/> in the document, in the same order.</summary>
    public static readonly IReadOnlyList<string> JsonPathes =
        ["modifications", "products", "productPrices", "productModifications", "ingamePriceModifications", "resources"];

    /// <summary>Creates a source that reads its models on background threads.</summary>
    public virtual AbstractModelProvider CreateJsonModelProvider(AbstractModelProviderStorageDriver driver) =>
        JsonProvider(driver, OnWorker(new GEModelJsonModelProviderStrategy()), OnWorker(new UDModification_Json_ModelProviderStrategy()));

    /// <summary>Creates a source that reads its models on the main thread.</summary>
    public static AbstractModelProvider CreateEditorJsonModelProvider(AbstractModelProviderStorageDriver driver) =>
        JsonProvider(driver, new GEModelJsonModelProviderStrategy(), new UDModification_Json_ModelProviderStrategy());

    internal static AsyncModelProviderStrategyDecorator OnWorker(AbstractModelProviderStrategy strategy) =>
        new() { decoratedStrategy = strategy };

    static BaseModelProvider JsonProvider(
        AbstractModelProviderStorageDriver driver, AbstractModelProviderStrategy models, AbstractModelProviderStrategy modifications) =>
        new(driver, new JsonModelProviderStrategyWrapper
        {
            startModelTypes = [.. StartModelTypes],
            startProviderStrategies = [.. StartModelTypes.Select(type => type == typeof(UDModification) ? modifications : models)],
            startJsonPathes = [.. JsonPathes],
            startJsonIsArray = [.. JsonPathes.Select(static _ => true)],
        });
}
