using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The content of a level, authored or generated.</summary>
public sealed class LevelRingsModel
{
    /// <summary>The level's name, for the log.</summary>
    public string name = "";

    /// <summary>The rings, the innermost first.</summary>
    public List<RingModel> rings = [];

    /// <summary>A picture painted across the rings in place of their own colours.</summary>
    public Texture? picture;

    /// <summary>Whether the picture shrinks with the rings. Otherwise it stands still, fitted to the screen.</summary>
    public bool pictureFollowsRings;

    /// <summary>The colour of ring parts that lie beyond the picture.</summary>
    public Color pictureOutsideColor = Color.Clear;
}
