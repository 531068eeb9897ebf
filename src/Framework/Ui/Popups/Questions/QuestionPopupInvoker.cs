namespace Spindrift.Framework;

/// <summary>
/// Shows questions and messages from coroutines, above everything open. The result of a question is its answer, or null if it could not be
/// asked: <c>var ask = invoker.LocalizedAsk("leave_question", "stay", "leave"); yield return ask; if (ask.result is 1) …</c>
/// </summary>
public sealed class QuestionPopupInvoker : Component
{
    public string popupName = nameof(QuestionPopup), messagePopupName = PopupManager.messagePopupBlueprintName;

    /// <summary>Text keys for errors without a specific message.</summary>
    public string genericErrorMessage = "something_went_wrong", genericErrorHeader = "error";

    /// <summary>Asks a question, given the text keys of the question and the answers.</summary>
    public CoroutineWithData LocalizedAsk(params string[] popupParameters) => CustomPopupAsk(popupName, [.. popupParameters]);

    public CoroutineWithData CustomPopupAsk(string popupName, params object?[] popupParameters) =>
        new(this, Asking(popupName, popup => popup.ObjectiveInit(popupParameters)));

    public CoroutineWithData Ask(string popupName, object? defaultValue) =>
        new(this, Asking(popupName, popup => (popup as IQuestionPopup)?.SetDefaultAnswerValue(defaultValue)));

    /// <summary>Returns a coroutine that shows a message; the caller must run it.</summary>
    public IEnumerator ShowMessage(string message, string? title = null) =>
        Showing(messagePopupName, popup => popup.ObjectiveInit(message, title), done: null);

    /// <inheritdoc cref="ShowMessage"/>
    public IEnumerator ShowGenericErrorMessage() => ShowMessage(Loc.Get(genericErrorMessage), Loc.Get(genericErrorHeader));

    protected override void Wake() => ComponentProvider.RegisterComponent(typeof(QuestionPopupInvoker), this);

    static IEnumerator Asking(string name, Action<Popup> fill)
    {
        object? answer = null;
        yield return Showing(name, fill, popup => answer = (popup as IQuestionPopup)?.Answer);
        yield return answer;
    }

    /// <summary>Shows a popup. A second question waits for the first: in the same popup, one press would answer both.</summary>
    static IEnumerator Showing(string name, Action<Popup> fill, Action<Popup?>? done)
    {
        while (PopupManager.Instance?.IsPopupOpened(name) == true)
        {
            yield return null;
            if (Resolver.Find<SceneLoaderManager>() is { sceneLoading: true }) yield break;
        }
        yield return Popups.OpenAndWait(name, fill, done, context: name, hidePreviousPopup: false);
    }
}
