using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>One ring of a level.</summary>
public sealed partial class Ring : Component;
