namespace Spindrift.Dormant;

/// <summary>The argument of a message whose receiver needs both a text and a number.</summary>
public sealed record AnimationEvent(string Text, int Number);
