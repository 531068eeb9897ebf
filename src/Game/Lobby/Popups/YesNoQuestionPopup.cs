namespace Spindrift.Lobby;

/// <summary>Asks a yes-or-no question. If it is closed without a button the answer is no, unless another default is set.</summary>
public class YesNoQuestionPopup : QuestionPopup
{
    public const int Yes = 0, No = 1;

    public YesNoQuestionPopup() => Answer = No;

    /// <summary>The button that means yes; null before the popup is shown.</summary>
    public Button? AcceptButton => Object.GetBelow<QuestionPopupButton>(inactive: true)?.button;

    protected override bool IsFirstGrave => true;

    /// <summary>Expects the text key of the question.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is [_, ..]) Setup(objects);
    }

    public virtual void Setup(object?[] objects)
    {
        if (objects is [string key, ..]) base.Setup(key);
    }

    public void OnYes() => Choose(Yes);

    public void OnNo() => Choose(No);

    protected override SceneObject Layout()
    {
        base.Setup(null, "yes", "no");
        return base.Layout();
    }
}
