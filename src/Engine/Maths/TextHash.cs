namespace Spindrift.Engine;

/// <summary>A hash of a text that is the same on every machine and in every version, so it may be stored.</summary>
public static class TextHash
{
    public static int Of(string text)
    {
        var hash = 2166136261u;
        foreach (var c in text) hash = (hash ^ c) * 16777619u;
        return unchecked((int)hash);
    }
}
