using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Marks the object of a level's scene under which its rings are placed.</summary>
public sealed class RingsAnchor : Component;
