namespace Spindrift.Framework;

/// <summary>
/// Asks a question with a button for each answer. The answer is the button's index. The back key counts as the first button unless there is
/// a default answer, so the first one should be harmless.
/// </summary>
public class QuestionPopup : PlinthUIPopup, IQuestionPopup
{
    const float ButtonHeight = 136, Gap = 30;

    readonly LocalizedText _messageText = new();
    readonly Grid _answers = new() { Columns = 1, Cell = new(0, ButtonHeight), Spacing = new(Gap, Gap + 4) };
    readonly List<string> _keys = ["ok"];

    public object? Answer { get; protected set; } = 0;

    /// <summary>Whether the first answer is not the harmless one, so that no key may give it.</summary>
    protected virtual bool IsFirstGrave => false;

    public IQuestionPopup SetDefaultAnswerValue(object? defaultValue)
    {
        Answer = defaultValue;
        return this;
    }

    /// <summary>Expects the text keys of the question and the answers.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is [var question, .. var answers]) Setup(question as string, Array.ConvertAll(answers, static key => $"{key}"));
    }

    public void Setup(string? messageLocalizationKey, params string[] buttonKeys)
    {
        _messageText.SetKey(messageLocalizationKey ?? "");
        if (buttonKeys.Length == 0) return;
        _keys.Clear();
        _keys.AddRange(buttonKeys);
        _answers.Columns = _keys.Count == 2 ? 2 : 1;
    }

    /// <summary>Chooses the answer with this index.</summary>
    protected void Choose(int answer)
    {
        Answer = answer;
        onCloseButton();
    }

    protected override SceneObject Layout() => Panels.Of(new Insets(50, 76, 50, 62), spacing: 72,
        Fonts.Body(60).Tells(align: TextAlign.Centre).In(Box.Across()).With(_messageText),
        _answers.In(Box.Across()).Rows(_keys, AnswerButton));

    SceneObject AnswerButton(Entry<string> entry)
    {
        var isFirst = entry.Index == 0;
        var button = new PushButton { Tones = isFirst ? Tones.Second : Tones.Neutral, TextSize = 52, Lip = 12, Radius = 32 };
        (button.HasPrice, button.Clicked) = (isFirst && IsFirstGrave, () => Choose(entry.Index));
        var text = new LocalizedText();
        return button.In(Box.Fill()).With(text).With(new QuestionPopupButton { button = button, text = text });
    }
}

/// <summary>A button for one answer, with the key of its text.</summary>
public sealed class QuestionPopupButton : Component, IRow<string>
{
    public required Button button;
    public required TextOfKey text;

    void IRow<string>.Show(string key) => text.SetKey(key);
}
