namespace Spindrift.Framework;

/// <summary>A button that starts a coroutine at each click, and is disabled until that has ended.</summary>
public class AwaitableButtonLocker : AwaitableUIElementLocker
{
    public TextOfKey? buttonText;

    /// <summary>Sets the coroutine to start, and removes other click listeners.</summary>
    public AwaitableButtonLocker Init(Func<IEnumerator> factory, string? localizeKey = null)
    {
        if (uiElement is Button button) button.Clicked = () => ExecuteInternal(factory());
        if (!string.IsNullOrEmpty(localizeKey)) buttonText?.SetKey(localizeKey);
        awaitableElements?.Off();
        return this;
    }

    /// <summary>Clicks the button, even while it is disabled.</summary>
    public void Click() => (uiElement as Button)?.Click();

    /// <summary>Runs the coroutine for as long as the scene exists, even if the button is destroyed.</summary>
    public void ExecuteInternal(IEnumerator routine) => CoroutineRunner.Instance?.StartCoroutineSafe(Await(routine));
}
