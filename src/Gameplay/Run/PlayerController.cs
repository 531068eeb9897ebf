using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The ball.</summary>
public sealed partial class PlayerController : Component;
