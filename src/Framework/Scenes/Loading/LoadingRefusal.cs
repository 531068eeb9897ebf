namespace Spindrift.Framework;

/// <summary>The start cannot go on, and the log knows why already.</summary>
/// <param name="cause">As <see cref="LoadingStage.StageFailed"/> tells it.</param>
public sealed class LoadingRefusal(string cause) : Exception(cause);
