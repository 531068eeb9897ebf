namespace Spindrift.Framework;

/// <summary>Fetched modifications that begin with a new player: they take the place of what the device has, and do not add to it.</summary>
public sealed class WholeHistory : List<UDModification>;
