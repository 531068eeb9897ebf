namespace Spindrift.Dormant;

/// <summary>Marks the popup shown after a won level, so that icons can fly in front of it.</summary>
public interface IInGameWinPopup : ISceneComponent;
