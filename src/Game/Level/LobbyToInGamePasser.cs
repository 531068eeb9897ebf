using Spindrift.Campaign;

namespace Spindrift.Level;

/// <summary>What kind of run is to be played next.</summary>
public enum InGameScenario
{
    Regular = 0,
    Duel = 1,
    Infinite = 2,
    Dungeon = 3,
    TimeAttack = 4,
}

public interface ILobbyToInGamePasser
{
    /// <summary>The level that is being entered or played.</summary>
    IInGameModel? InGameModel { get; }

    /// <summary>Counts for the next run only.</summary>
    void SetScenario(InGameScenario scenario);
}

/// <summary>Carries what the lobby decided over into the scene of the level.</summary>
public sealed class LobbyToInGamePasser : ILobbyToInGamePasser
{
    InGameScenario _scenario;

    public IInGameModel? InGameModel { get; set; }

    public void SetScenario(InGameScenario scenario) => _scenario = scenario;

    internal InGameScenario TakeScenario()
    {
        var taken = _scenario;
        _scenario = InGameScenario.Regular;
        return taken;
    }
}
