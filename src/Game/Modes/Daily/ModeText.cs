namespace Spindrift.Modes;

/// <summary>Texts of the modes. A key without a text is shown itself.</summary>
public static class ModeText
{
    /// <param name="owner">Named in the log if the text does not fit its values.</param>
    public static string Get(string owner, string key, object?[]? args) => Format(owner, key, Localization.Get(key) ?? key, args);

    /// <summary>Formats a given text. One that does not fit its values is shown unformatted.</summary>
    public static string Format(string owner, string key, string text, object?[]? args)
    {
        if (args is not { Length: > 0 }) return text;
        try
        {
            return string.Format(Numbers.Language, text, args);
        }
        catch (FormatException e)
        {
            Log.Warning($"{owner}: bad format for '{key}': {e.Message}");
            return text;
        }
    }
}

public static class InfiniteText
{
    public static string Get(string key, params object?[]? args) => ModeText.Get(nameof(InfiniteText), key, args);
}

public static class TimeAttackText
{
    public static string Get(string key, params object?[]? args) => ModeText.Get(nameof(TimeAttackText), key, args);
}
