namespace Spindrift.Lobby;

/// <summary>The settings that all layers of one kind share.</summary>
public sealed class SeaMaterial
{
    public Color Color = Color.White;

    /// <summary>How grey the colours are: 0 leaves them as they are, 1 removes them.</summary>
    public float Desature;

    /// <summary>The opacity of the layer, and the share of it that is added as light instead of covering what lies behind.</summary>
    public float Gloss = 1, Spec;
}
