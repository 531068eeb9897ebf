namespace Spindrift.Dormant;

// Placeholders for a network whose library is not part of this build.
public sealed class IronSourceImpressionListener;

public sealed class IronSourceReadinessListener;
