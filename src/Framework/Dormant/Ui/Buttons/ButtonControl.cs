namespace Spindrift.Dormant;

public interface IButtonControl
{
    void Click();
}

/// <summary>Base of components that handle clicks on the <see cref="Button"/> on their object.</summary>
public class ButtonControl : Component, IButtonControl
{
    public virtual void Click() { }

    protected override void Wake() => Object.Get<Button>()?.Clicked += Click;
}
