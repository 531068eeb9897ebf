namespace Spindrift.Level;

/// <summary>The kind of run to play next.</summary>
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
    /// <summary>The campaign level that is being entered or played.</summary>
    IInGameModel? InGameModel { get; }

    /// <summary>Result of the last campaign level, with the name of its event as "eventId"; null before the first one.</summary>
    GameEventsArgs? LastInGameResultEventArgs { get; }

    /// <summary>Sets the kind of the next run. Later runs are regular ones again.</summary>
    void SetScenario(InGameScenario scenario);
}

/// <summary>Passes the lobby's choices to the level scene, and the result back.</summary>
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
