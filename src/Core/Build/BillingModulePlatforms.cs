namespace Spindrift.Core;

/// <summary>The ways in which a build can sell.</summary>
public enum BillingModulePlatforms : uint
{
    Test = 10,
    Plinth = 15,
    Stripe = 25,
    TikTok = 30,
}

/// <summary>The store that offers a build for phones.</summary>
public enum AndroidStore
{
    GooglePlay = 0,
}
