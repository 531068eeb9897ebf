using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>A remote value is a text. Read as something that it is not, it gives false, 0 or nothing.</summary>
public sealed class ConfigValue(object? value)
{
    public object? Value => value;

    public string StringValue { get; } = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    public bool BoolValue => bool.TryParse(StringValue, out var truth) && truth;

    public int IntValue => Number<int>(StringValue);

    public long LongValue => Number<long>(StringValue);

    /// <summary>A comma counts as the point.</summary>
    public float FloatValue => Number<float>(StringValue.Replace(',', '.'));

    /// <summary>A comma counts as the point.</summary>
    public double DoubleValue => Number<double>(StringValue.Replace(',', '.'));

    /// <summary>From Base64.</summary>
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
