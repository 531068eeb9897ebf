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

    /// <summary>Of the campaign level that ended last, with the name of its event under "eventId"; null before the first.</summary>
    GameEventsArgs? LastInGameResultEventArgs { get; }

    /// <summary>Counts for the next run only.</summary>
    void SetScenario(InGameScenario scenario);
}

/// <summary>Carries what the lobby decided over into the scene of the level.</summary>
public sealed class LobbyToInGamePasser : ILobbyToInGamePasser
{
    public LevelModel? InGameModel { get; set; }

    IInGameModel? ILobbyToInGamePasser.InGameModel => InGameModel;

    public GameEventsArgs? LastInGameResultEventArgs { get; set; }

    internal InGameScenario Scenario { get; private set; }

    public void SetScenario(InGameScenario scenario) => Scenario = scenario;

    internal InGameScenario TakeScenario()
    {
        var taken = Scenario;
        Scenario = InGameScenario.Regular;
        return taken;
    }
}
