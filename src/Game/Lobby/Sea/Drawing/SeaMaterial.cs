namespace Spindrift.Lobby;

/// <summary>What the layers of one kind have in common.</summary>
public sealed class SeaMaterial
{
    public Color Color = Color.White;

    /// <summary>0 leaves the colours, 1 makes them grey.</summary>
    public float Desature;

    /// <summary>How strongly it shows, and how much of it is light that is added instead of paint that covers.</summary>
    public float Gloss = 1, Spec;
}
