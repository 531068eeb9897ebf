namespace Spindrift.PublisherSdk;

/// <summary>A tab of the panel. It has a page if it has no sub-tabs.</summary>
sealed record TabConfig(string Label, params TabConfig[] SubTabs)
{
    public static readonly TabConfig Root = new("Base",
        new("Commands", new("Application"), new("Analytics"), new("Remote Config"), new("Advertising"), new("Privacy Policy")),
        new("Configuration", new("Modules"), new("IDs"), new("Package Versions")),
        new("Settings", new("Debug"), new("Performance")));

    /// <summary>The labels on the way to that tab and on to the first page below it; empty if there is no such tab.</summary>
    public string[] PathTo(string label) =>
        label == Label ? [Label, .. SubTabs is [var first, ..] ? first.PathTo(first.Label) : []]
        : SubTabs.Select(tab => tab.PathTo(label)).FirstOrDefault(static path => path.Length > 0) is { } below ? [Label, .. below]
        : [];
}
