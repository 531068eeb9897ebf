namespace Spindrift.Tools;

/// <summary>All that a player can come to see, each by the component that shows it or by the name under which it opens.</summary>
public static class Screens
{
    public static readonly IReadOnlySet<string> All = new HashSet<string>
    {
        "LoaderView",
    };

    /// <summary>Adds those that the running game shows now.</summary>
    internal static void Note(HashSet<string> reached)
    {
        foreach (var c in Find.All<Component>())
        {
            if (!c.IsOn) continue;
            if (All.Contains(c.GetType().Name)) reached.Add(c.GetType().Name);
            if (c is Popup && All.Contains(c.Object.Name)) reached.Add(c.Object.Name);
        }
    }
}
