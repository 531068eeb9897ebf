namespace Spindrift.Framework;

/// <summary>Stops the start for a reason that has already been logged.</summary>
/// <param name="cause">The text key of the cause, as in <see cref="LoadingStage.StageFailed"/>.</param>
public sealed class LoadingRefusal(string cause) : Exception(cause);
