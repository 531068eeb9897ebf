namespace Spindrift.Core;

/// <summary>A remote value, stored as text. Reading it as a type that does not fit gives false or 0.</summary>
public interface IConfigValue
{
    bool BooleanValue { get; }

    byte[] ByteArrayValue { get; }

    double DoubleValue { get; }

    long LongValue { get; }

    string StringValue { get; }

    ValueSource Source { get; }
}

public enum ValueSource
{
    /// <summary>The key is unknown.</summary>
    StaticValue = 0,
    RemoteValue = 1,
    DefaultValue = 2,
}
