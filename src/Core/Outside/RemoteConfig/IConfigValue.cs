namespace Spindrift.Core;

/// <summary>A remote value is a text. Read as something that it is not, it gives false or 0.</summary>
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
    /// <summary>Nobody knows the key.</summary>
    StaticValue = 0,
    RemoteValue = 1,
    DefaultValue = 2,
}
