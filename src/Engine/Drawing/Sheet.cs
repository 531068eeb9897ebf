namespace Spindrift.Engine;

/// <summary>
/// The two textures that every frame is drawn from: pictures (icons, glows, a white corner) and signed-distance glyphs.
/// The build makes them; the game loads them with their table of names.
/// </summary>
public sealed class Sheet
{
    /// <summary>Pixels along each side of the picture sheet.</summary>
    public const int Size = 2048;

    /// <summary>The sheet of the running game; an empty one where the build's files are missing.</summary>
    public static Sheet Current => Game.Current.Devices.Sheet;

    public Dictionary<string, Sprite> Sprites { get; } = [];

    public Dictionary<string, Font> Fonts { get; } = [];

    /// <summary>A sprite by name, or null.</summary>
    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);
}
