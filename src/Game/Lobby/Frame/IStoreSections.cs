namespace Spindrift.Lobby;

/// <summary>A component of the store's page, for those who send the player to one of its sections. The page is open by then.</summary>
public interface IStoreSections
{
    void PressDailyButton();

    void PressGemsButton();
}
