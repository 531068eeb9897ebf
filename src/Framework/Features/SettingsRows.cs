namespace Spindrift.Framework;

/// <summary>A button in the settings of the lobby.</summary>
/// <param name="Order">The lower ones stand above: privacy 10, purchases 20, support 30, and what cannot be undone last.</param>
/// <param name="Key">Of its text.</param>
public sealed record SettingsRow(int Order, string Icon, string Key, Action Pressed)
{
    /// <summary>Asked each time the window opens.</summary>
    public Func<bool>? IsShown { get; init; }

    /// <summary>It opens something else, and shows an arrow for that.</summary>
    public bool LeadsOn { get; init; }
}

/// <summary>What features add to the settings of the lobby: once, at any moment of the start.</summary>
public static class SettingsRows
{
    sealed class Shared
    {
        public readonly List<SettingsRow> Rows = [];
        public readonly List<(string, Action)> Links = [];
    }

    public static IEnumerable<SettingsRow> Rows => Game.Shared<Shared>().Rows.OrderBy(static row => row.Order);

    public static IReadOnlyList<(string Key, Action Pressed)> Links => Game.Shared<Shared>().Links;

    public static void Add(SettingsRow row) => Game.Shared<Shared>().Rows.Add(row);

    /// <summary>Small underlined words at the foot of the window.</summary>
    public static void AddLink(string key, Action pressed) => Game.Shared<Shared>().Links.Add((key, pressed));
}
