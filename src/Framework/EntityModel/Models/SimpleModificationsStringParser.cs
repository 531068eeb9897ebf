/*
 * Turns reward text into modifications of resources. ParseString splits it into entries and hands
 * each name and value to CreateResourceModification, which finds the resource and lets its player
 * data build the changes. The resource and its player data must therefore be loaded before an
 * entry is parsed.
 */
using System.Globalization;

namespace Spindrift.Framework;

/// <summary>Parses rewards as written in the parameters: "SOF2=100, life=infinite_until:3600".</summary>
public static class SimpleModificationsStringParser
{
    /// <summary>Throws if the text is invalid.</summary>
    public static List<UDModification> ParseString(string modificationsString)
    {
        var all = new List<UDModification>();
        // Empty entries are dropped, so a trailing comma is harmless and an empty text gives an
        // empty list.
        foreach (var entry in modificationsString.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split('=', StringSplitOptions.RemoveEmptyEntries) is not [var resource, var value])
                throw new FormatException("This is not a valid modification string: " + entry);
            all.AddRange(CreateResourceModification(resource.Trim(), value.Trim()));
        }
        return all;
    }

    /// <summary>Returns null and logs an error if the text is invalid.</summary>
    /// <param name="loss">What is missing from the game in that case, for the log.</param>
    public static List<UDModification>? TryParse(string modificationsString, string loss)
    {
        // One bad entry discards the whole text, and exceptions other than these three still reach
        // the caller.
        try
        {
            return ParseString(modificationsString);
        }
        catch (Exception e) when (e is FormatException or NotSupportedException or OverflowException)
        {
            Log.Error($"{loss}: {e.Message}");
            return null;
        }
    }

    public static List<UDModification> CreateResourceModification(string resourceName, string value)
    {
        var resource = D.I<AbstractGEManager>()?.getModelManager()?.Named<ResourceModel>(resourceName)?.ResourceUserData
            ?? throw new NotSupportedException("Failed to get resource: " + resourceName);
        // "100" is an amount and "infinite_until:3600" a duration of 3600 seconds; three parts, as
        // in "a:b:c", reach the last case.
        return value.Split(':', StringSplitOptions.TrimEntries) switch
        {
            [var amount] => resource.CreateModificationByValue(Number(amount)),
            [ResourceUserData.infiniteUntilFieldName, var seconds] => resource.CreateModificationInfiniteFor(Number(seconds)),
            [var prefix, _] => throw new NotSupportedException("Unknown prefix: " + prefix),
            _ => throw new FormatException("Invalid value string: " + value),
        };
    }

    /// <summary>
    /// A number beyond the int range throws OverflowException, which TryParse also catches.
    /// </summary>
    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
