namespace Spindrift.Engine;

public class Button(Action? clicked) : Control, IClickHandler
{
    public Button() : this(null) { }

    /// <summary>Any number of listeners; null forgets them all.</summary>
    public Action? Clicked = clicked;

    public virtual int Weight { get; init; }

    /// <summary>Does what a click does, also while the button is off.</summary>
    public void Click() => Events.Tell(Clicked);

    void IClickHandler.Click(Pointer finger)
    {
        if (IsUsable) Click();
    }
}
