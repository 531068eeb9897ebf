namespace Spindrift.Gameplay;

/// <summary>Raises the experience that hits bring and counts how much came of it.</summary>
public abstract class LearningAbility : CardAbility;
