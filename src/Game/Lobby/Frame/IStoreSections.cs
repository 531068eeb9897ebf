namespace Spindrift.Lobby;

/// <summary>Scrolls the store's page to one of its sections. The page must already be open.</summary>
public interface IStoreSections
{
    void PressSpecialButton();

    void PressDailyButton();

    void PressGemsButton();
}
