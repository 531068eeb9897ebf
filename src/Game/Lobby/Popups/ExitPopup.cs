namespace Spindrift.Lobby;

/// <summary>Asks whether to leave the game. The back key and a tap beside it mean staying.</summary>
public sealed class ExitPopup : QuestionPopup
{
    public const string PopupName = "GameExitPopup";

    const int Leave = 1;

    /// <summary>It asks the same, whatever it is told.</summary>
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
