namespace Spindrift.Dormant;

// They keep the place of a network whose library this build does not have.
public sealed class IronSourceImpressionListener;

public sealed class IronSourceReadinessListener;
