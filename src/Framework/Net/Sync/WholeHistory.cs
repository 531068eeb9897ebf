namespace Spindrift.Framework;

/// <summary>Fetched modifications that replace everything on the device instead of being added to it.</summary>
public sealed class WholeHistory : List<UDModification>;
