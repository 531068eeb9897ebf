namespace Spindrift.Lobby;

/// <summary>A question by its key. Closed in any other way than by a button it answers no, unless it has another default.</summary>
public class YesNoQuestionPopup : QuestionPopup
{
    public const int Yes = 0, No = 1;

    public YesNoQuestionPopup() => Answer = No;

    /// <summary>Null before it shows.</summary>
    public Button? AcceptButton => Object.GetBelow<QuestionPopupButton>(inactive: true)?.button;

    /// <summary>The key of the question.</summary>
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
