namespace Spindrift.Shop;

public interface IProvidersFactory
{
    /// <summary>Null for a platform that sells nothing.</summary>
    BaseBillingProvider? CreateBillingProvider(BillingModulePlatforms platform);
}

/// <summary>Makes the store's provider, and keeps its lists up to date.</summary>
public sealed class BillingProvidersFactory : IProvidersFactory
{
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
