/*
 * Reports empty type lists and builds a provider that reads the constant JSON text "{}", ignoring
 * the driver it is given.
 */
namespace Spindrift.Dormant;

/// <summary>For a game without any data.</summary>
public sealed class EmptyGEModulesFactory : IGEModulesFactory
{
    public Type[] AllModelTypes => [];

    public Type[] ModelTypes => [];

    public Type[] UdTypes => [];

    public AbstractModelProvider CreateJsonModelProvider(AbstractModelProviderStorageDriver driver) =>
        new BaseModelProvider(new StringModelProviderStorageDriver("{}"), new JsonModelProviderStrategyWrapper());
}
