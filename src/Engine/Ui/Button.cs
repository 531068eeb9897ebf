namespace Spindrift.Engine;

public class Button(Action? clicked) : Control, IClickHandler
{
    public Button() : this(null) { }

    /// <summary>Called when the button is clicked.</summary>
    public Action? Clicked = clicked;

    public virtual int Weight { get; init; }

    /// <summary>Acts as if the button had been clicked, even if it is disabled.</summary>
    public void Click() => Events.Tell(Clicked);

    void IClickHandler.Click(Pointer finger)
    {
        if (IsUsable) Click();
    }
}
