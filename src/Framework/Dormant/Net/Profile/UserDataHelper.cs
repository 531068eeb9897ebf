namespace Spindrift.Dormant;

/// <summary>Replaces a text only if the new one is not empty.</summary>
public static class UserDataHelper
{
    public static string? SelectValue(string? oldValue, string? newValue) => string.IsNullOrEmpty(newValue) ? oldValue : newValue;

    public static string? SelectValue(string? oldValue, string key, IReadOnlyDictionary<string, object?> fields) =>
        SelectValue(oldValue, fields.GetValueOrDefault(key) as string);
}
