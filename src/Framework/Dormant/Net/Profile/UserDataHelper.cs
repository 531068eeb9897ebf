namespace Spindrift.Dormant;

/// <summary>A new text takes the place of the old one only when it says something.</summary>
public static class UserDataHelper
{
    public static string? SelectValue(string? oldValue, string? newValue) => string.IsNullOrEmpty(newValue) ? oldValue : newValue;

    public static string? SelectValue(string? oldValue, string key, IReadOnlyDictionary<string, object?> fields) =>
        SelectValue(oldValue, fields.GetValueOrDefault(key) as string);
}
