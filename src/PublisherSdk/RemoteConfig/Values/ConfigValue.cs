using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>A remote value, stored as text. Reading it as a type that it does not fit returns false, 0 or nothing.</summary>
public sealed class ConfigValue(object? value)
{
    public object? Value => value;

    public string StringValue { get; } = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    public bool BoolValue => bool.TryParse(StringValue, out var truth) && truth;

    public int IntValue => Number<int>(StringValue);

    public long LongValue => Number<long>(StringValue);

    /// <summary>The value as a float; a comma counts as the decimal point.</summary>
    public float FloatValue => Number<float>(StringValue.Replace(',', '.'));

    /// <summary>The value as a double; a comma counts as the decimal point.</summary>
    public double DoubleValue => Number<double>(StringValue.Replace(',', '.'));

    /// <summary>The bytes that the value encodes in Base64.</summary>
    public byte[] BytesValue
    {
        get
        {
            var bytes = new byte[StringValue.Length];
            if (Convert.TryFromBase64String(StringValue, bytes, out var length)) return bytes[..length];
            Orbisk.Logger.LogError($"\"{StringValue}\" cannot be parsed to BytesArray, returning empty array");
            return [];
        }
    }

    public T GetEnum<T>() where T : struct, Enum => GetEnum(typeof(T)) is T named ? named : default;

    public object? GetEnum(Type type) => Enum.TryParse(type, StringValue, out var named) ? named : null;

    public override string ToString() => StringValue;

    internal static T Number<T>(string? text) where T : struct, System.Numerics.INumberBase<T> =>
        T.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : default;
}
