namespace Spindrift.Framework;

public sealed class NetworkResponse
{
    /// <summary>0 when no whole answer came, <see cref="NetworkRequest.Aborted"/> when it was given up.</summary>
    public long responseCode;

    public string? answer, error;

    public Dictionary<string, string>? responseHeaders;

    public bool IsSuccess => responseCode == 200;
}
