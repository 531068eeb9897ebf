namespace Spindrift.Dormant;

/// <summary>Reserved for links to offers. It does nothing.</summary>
public sealed class OfferDeepLinkScenarioItem : Component;

/// <summary>Reserved for links that start a run. It does nothing.</summary>
public sealed class PlayNowDeepLinkScenarioItem : Component;
