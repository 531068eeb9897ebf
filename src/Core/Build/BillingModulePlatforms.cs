namespace Spindrift.Core;

/// <summary>Through whom a build sells.</summary>
public enum BillingModulePlatforms : uint
{
    Test = 10,
    Plinth = 15,
    Stripe = 25,
    TikTok = 30,
}

/// <summary>The store that a build for phones is offered in.</summary>
public enum AndroidStore
{
    GooglePlay = 0,
}
