namespace Spindrift.Dormant;

/// <summary>A class of its own, so that levels can have a separate strategy.</summary>
public sealed class LvlJsonModelProviderStrategy : GEModelJsonModelProviderStrategy;
