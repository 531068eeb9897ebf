namespace Spindrift.Framework;

public sealed class NetworkResponse
{
    /// <summary>The HTTP status; 0 without a complete answer, <see cref="NetworkRequest.Aborted"/> if cancelled.</summary>
    public long responseCode;

    public string? answer, error;

    public Dictionary<string, string>? responseHeaders;

    public bool IsSuccess => responseCode == 200;
}
