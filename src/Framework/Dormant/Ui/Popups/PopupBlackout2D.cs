namespace Spindrift.Dormant;

/// <summary>For a scene that detects touches with colliders.</summary>
public sealed class PopupBlackout2D : PopupBlackout
{
    public Collider? _collider2d;
}
