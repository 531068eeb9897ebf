namespace Spindrift.Gameplay;

/// <summary>The experience bar of a run.</summary>
public interface IRunExperience
{
    bool AcceptsExperiance();

    void AddExperiance(float amount);
}
