namespace Spindrift.Dormant;

/// <summary>Marks the popup after a won level, for icons that are to fly in front of it.</summary>
public interface IInGameWinPopup : ISceneComponent;
