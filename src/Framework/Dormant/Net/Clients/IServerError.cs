namespace Spindrift.Framework;

public interface IServerError
{
    string? Msg { get; }
}

public sealed record BaseServerError(string? Msg) : IServerError;
