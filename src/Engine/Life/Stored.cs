namespace Spindrift.Engine;

/// <summary>Counts a private field among the settings of its class: copies take it along and records write it out, as they do public fields.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

/// <summary>Keeps a public field out of copies and written records.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;
