/*
 * Connects the shared lobby scenario to the duel: a pending return in the table asks for the
 * window, and Resume consumes it.
 */
namespace Spindrift.Modes;

public sealed class DuelTableLobbyScenario(DuelTable table, LobbyIdleScenario queue) : DailyLobbyScenario(table, DailyLook.Duel, queue)
{
    readonly DuelTable _table = table;

    protected override bool IsAskedFor => _table.ReturnToWindowPending;

    protected override bool IsWindowOpen => DuelWindow.Current != null;

    protected override bool Resume() => _table.ConsumeReturnToWindow();
}
