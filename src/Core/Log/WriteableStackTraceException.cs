namespace Spindrift.Core;

/// <summary>An exception whose stack trace was written by whoever made it.</summary>
public sealed class WriteableStackTraceException(string message, Exception? innerException, string stackTrace)
    : Exception(message, innerException)
{
    public string newTrace { get; } = stackTrace;

    public override string? StackTrace => newTrace != "" ? newTrace : base.StackTrace;
}
