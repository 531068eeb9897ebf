/*
 * Callbacks signal failure by a non-null error, whose Msg may itself be null.
 */
namespace Spindrift.Dormant;

public interface IServerError
{
    string? Msg { get; }
}

public sealed record BaseServerError(string? Msg) : IServerError;
