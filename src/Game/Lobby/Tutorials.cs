namespace Spindrift.Lobby;

/// <summary>
/// Whether this game leads its player by the hand. Off, no tutorial begins by itself and none is used up, and the lobby's queue holds
/// back the popups that nobody has asked for.
/// </summary>
public static class Tutorials
{
    sealed class Shared
    {
        public bool AreShown;
    }

    public static bool AreShown
    {
        get => Game.Shared<Shared>().AreShown;
        set
        {
            Game.Shared<Shared>().AreShown = value;
            Game.Shared<PopupRation>().Allowance = value ? null : 0;
        }
    }
}
