namespace Spindrift.Engine;

/// <summary>Makes a private field count like a public one: copies take it along and records write it out.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

/// <summary>Keeps a public field out of copies and written records.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;
