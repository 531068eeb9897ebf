namespace Spindrift.Core;

/// <summary>An exception with a given stack trace.</summary>
public sealed class WriteableStackTraceException(string message, Exception? innerException, string stackTrace)
    : Exception(message, innerException)
{
    public string newTrace { get; } = stackTrace;

    public override string? StackTrace => newTrace != "" ? newTrace : base.StackTrace;
}
