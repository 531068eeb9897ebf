/*
 * Checks that the dialogue module for games without dialogues forgets variables that are set, has
 * no active conversation, counts no quests and reads its own state text as unassigned.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public class DialogueTests
{
    [Fact]
    public void A_game_without_dialogues_answers_that_there_are_none()
    {
        IDialoguesModule dialogues = new DummyDialoguesModule();
        dialogues.SetLuaVariable("met", "yes");
        Assert.Equal("", dialogues.GetLuaString("met"));
        Assert.Equal((false, 0), (dialogues.IsConversationActive, dialogues.GetQuestCount((QuestState)511)));
        Assert.Equal(QuestState.Unassigned, dialogues.ParseQuestState(dialogues.AbandonedStateString));
    }
}
