/*
 * Describes a failure by two fixed texts; instances compare by reference, so a copy does not equal
 * its source.
 */
namespace Spindrift.Framework;

public sealed class ServerApiError(string? type, string? description)
{
    public ServerApiError(ServerApiError other) : this(other.Type, other.Description) { }

    public string? Type => type;

    public string? Description => description;

    public override string ToString() => $"Server API Error\ntype:{Type}\ndescription:{Description}";
}
