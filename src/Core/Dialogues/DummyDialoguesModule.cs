/*
 * Answers queries with fixed values and ignores commands, so nothing that is set can be read back:
 * after SetLuaVariable, GetLuaString still returns an empty string. Handlers of its events are
 * dropped, not stored, and are never called.
 */
namespace Spindrift.Core;

/// <summary>Stands in for dialogues in a game that has none: there are no conversations and no quests.</summary>
public sealed class DummyDialoguesModule : IDialoguesModule
{
    public event Action? ConversationStarted
    {
        add { }
        remove { }
    }

    public event Action? ConversationEnded
    {
        add { }
        remove { }
    }

    public event Action<string>? LuaVariableChanged
    {
        add { }
        remove { }
    }

    public bool IsConversationActive => false;

    public string AbandonedStateString => "Abandoned";

    public void AbortConversation() { }

    public string GetLuaString(string name) => "";

    public void SetLuaVariable(string name, string value) { }

    public void SetLuaVariable(string name, bool value) { }

    public void SetLuaVariable(string name, int value) { }

    public QuestState GetQuestState(string questName) => QuestState.Unassigned;

    /// <summary>
    /// Zero even for a mask that contains Unassigned, although GetQuestState gives that state for
    /// any name.
    /// </summary>
    public int GetQuestCount(QuestState stateMask) => 0;

    public int GetQuestLocation(string questName) => 0;

    public QuestState ParseQuestState(string stateString) => QuestState.Unassigned;
}
