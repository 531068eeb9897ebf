namespace Spindrift.Framework;

/// <summary>A button in the lobby's settings.</summary>
/// <param name="Order">Position in the list, lowest first: privacy 10, purchases 20, support 30, irreversible actions last.</param>
/// <param name="Key">The key of the button's text.</param>
public sealed record SettingsRow(int Order, string Icon, string Key, Action Pressed)
{
    /// <summary>Whether to show the button, checked each time the window opens; null for always.</summary>
    public Func<bool>? IsShown { get; init; }

    /// <summary>Whether the button opens another screen, which is shown by an arrow.</summary>
    public bool LeadsOn { get; init; }
}

/// <summary>Buttons and links that features add to the lobby's settings. Add them once, at any time during the start.</summary>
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

    /// <summary>Adds a small underlined link at the bottom of the window.</summary>
    public static void AddLink(string key, Action pressed) => Game.Shared<Shared>().Links.Add((key, pressed));
}
