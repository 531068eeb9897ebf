namespace Spindrift.Core;

[Flags]
public enum QuestState
{
    Unassigned = 1,
    Active = 2,
    CanBeDone = 4,
    Failure = 8,
    BuildingInProcess = 16,
    Success = 32,
    FinalState = 64,
    ReadyToBeAbandoned = 128,
    Abandoned = 256,
}

/// <summary>Conversations and quests that are controlled by a script.</summary>
public interface IDialoguesModule
{
    event Action? ConversationStarted;

    event Action? ConversationEnded;

    /// <summary>Raised with the name of the variable that changed.</summary>
    event Action<string>? LuaVariableChanged;

    bool IsConversationActive { get; }

    string AbandonedStateString { get; }

    void AbortConversation();

    /// <summary>The value of a variable of the script.</summary>
    string GetLuaString(string name);

    void SetLuaVariable(string name, string value);

    void SetLuaVariable(string name, bool value);

    void SetLuaVariable(string name, int value);

    QuestState GetQuestState(string questName);

    /// <summary>The number of quests in any of the given states.</summary>
    int GetQuestCount(QuestState stateMask);

    int GetQuestLocation(string questName);

    QuestState ParseQuestState(string stateString);
}
