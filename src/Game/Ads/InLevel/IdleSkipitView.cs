namespace Spindrift.Ads;

/// <summary>Marks the object that shows the skip ticket on the button of an ad, so that it can be found.</summary>
public sealed class IdleSkipitView : Component;
