/*
 * Creates the billing provider for a platform and connects it to a loader of product lists.
 * BillingManager calls it once during Init and treats null as a failure.
 */
namespace Spindrift.Shop;

public interface IProvidersFactory
{
    /// <summary>Creates the provider for a platform; null if nothing is sold there.</summary>
    BaseBillingProvider? CreateBillingProvider(BillingModulePlatforms platform);
}

/// <summary>Creates the store's provider and keeps its product lists up to date.</summary>
public sealed class BillingProvidersFactory : IProvidersFactory
{
    /// <summary>
    /// Needs GameParameters to be registered before the factory is created. Its subscription to
    /// their changes keeps it working after the factory is dropped.
    /// </summary>
    readonly BillingProviderParametersLoader loader = new();

    public BaseBillingProvider? CreateBillingProvider(BillingModulePlatforms platform) => platform switch
    {
        BillingModulePlatforms.Plinth => Create(platform, static () => new PlinthBillingProvider()),
        BillingModulePlatforms.Stripe => Create(platform, static () => new StripeBillingProvider()),
        BillingModulePlatforms.Test => Create(platform, static () => new TestBillingProvider()),
        _ => null,
    };

    BaseBillingProvider Create<T>(BillingModulePlatforms platform, Func<T> make) where T : BaseBillingProvider
    {
        try
        {
            var provider = make();
            // Replaces the provider's built-in lists before anyone can initialize it or ask it
            // about a product.
            loader.AddBillingProvider(provider);
            return provider;
        }
        catch (Exception e)
        {
            throw new BillingModuleProviderException(
                $"Failed to create billing provider {typeof(T).FullName} for platform {platform}: {e}");
        }
    }
}
