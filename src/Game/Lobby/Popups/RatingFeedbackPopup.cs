namespace Spindrift.Lobby;

/// <summary>Asks how the player likes the game, and can open a mail to the studio for feedback.</summary>
public sealed class RatingFeedbackPopup : QuestionPopup
{
    const int Write = 1;

    protected override SceneObject Layout()
    {
        Setup("ask_feedback_question", "ask_feedback_no", "ask_feedback_write");
        return base.Layout();
    }

    protected override void onHide(PopupState prevState, bool isSilent)
    {
        if (Answer is Write && prevState != PopupState.Closed)
            EMailHelper.SendEMail(CustomBuildSettings.Instance.supportEmail, "Feedback", "", "");
        base.onHide(prevState, isSilent);
    }
}
