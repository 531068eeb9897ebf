namespace Spindrift.Gameplay;

/// <summary>The speed of the game's time. Several sources may ask for their own time scale at once.</summary>
public interface ITimeScale
{
    void Remove(object source);

    void Set(object source, float scale);
}
