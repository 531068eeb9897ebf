using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>What a level consists of, whether somebody drew it or it was generated.</summary>
public sealed class LevelRingsModel
{
    /// <summary>For the log.</summary>
    public string name = "";

    /// <summary>From the innermost outwards.</summary>
    public List<RingModel> rings = [];

    /// <summary>Painted across the rings in place of their own colours.</summary>
    public Texture? picture;

    /// <summary>The picture shrinks with the rings; otherwise it stands still, fitted to the screen.</summary>
    public bool pictureFollowsRings;

    /// <summary>For the parts of rings that lie beyond the picture.</summary>
    public Color pictureOutsideColor = Color.Clear;
}
