namespace Spindrift.Framework;

/// <summary>A button that waits for an answer: each click starts a routine, and the button is off until that has ended.</summary>
public class AwaitableButtonLocker : AwaitableUIElementLocker
{
    public TextOfKey? buttonText;

    /// <summary>The button forgets its other listeners.</summary>
    public AwaitableButtonLocker Init(Func<IEnumerator> factory, string? localizeKey = null)
    {
        if (uiElement is Button button) button.Clicked = () => ExecuteInternal(factory());
        if (!string.IsNullOrEmpty(localizeKey)) buttonText?.SetKey(localizeKey);
        awaitableElements?.Off();
        return this;
    }

    /// <summary>Also while the button is off.</summary>
    public void Click() => (uiElement as Button)?.Click();

    /// <summary>The routine lives as long as the scene, though the button may go before.</summary>
    public void ExecuteInternal(IEnumerator routine) => CoroutineRunner.Instance?.StartCoroutineSafe(Await(routine));
}
