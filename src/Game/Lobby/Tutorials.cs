namespace Spindrift.Lobby;

/// <summary>
/// Whether tutorials are shown in this game. When off, none begins by itself and none is marked as seen, and the lobby's queue holds back
/// popups that open by themselves.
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
