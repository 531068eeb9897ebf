namespace Spindrift.Lobby;

/// <summary>Asks whether to leave the game. The back key and a tap outside of the popup mean no.</summary>
public sealed class ExitPopup : QuestionPopup
{
    public const string PopupName = "GameExitPopup";

    const int Leave = 1;

    /// <summary>Does nothing: the question is always the same.</summary>
    public override void ObjectiveInit(params object?[]? objects) { }

    public static void ClickYes() => ApplicationHelper.Quit();

    public override void onCloseButton()
    {
        if (Answer is Leave) ClickYes();
        base.onCloseButton();
    }

    protected override SceneObject Layout()
    {
        Setup("exit_question", "exit_stay", "exit_leave");
        return base.Layout();
    }
}
