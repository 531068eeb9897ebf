using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A picture that takes a colour.</summary>
public interface ITinted
{
    Color Tint { get; set; }
}
