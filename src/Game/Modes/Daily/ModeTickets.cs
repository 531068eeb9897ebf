namespace Spindrift.Modes;

/// <summary>The tickets of the modes, and whether the player has any use for them yet.</summary>
public static class ModeTickets
{
    public const string Infinite = "infTicket", TimeAttack = "taTicket", Dungeon = "dungeonTicket", Duel = "duelTicket";

    sealed class Gates : Dictionary<string, Func<bool>>;

    /// <summary>A mode says when it is open. Until then, and without the mode, rewards pay keys in place of its tickets.</summary>
    public static void OpenWhen(string ticket, Func<bool> isOpen) => Game.Shared<Gates>()[ticket] = isOpen;

    public static bool IsOpen(string ticket) => ticket == Duel
        ? Resolver.Find<IDuelUnlockGate>()?.IsUnlocked == true
        : Game.Shared<Gates>().GetValueOrDefault(ticket)?.Invoke() == true;
}
