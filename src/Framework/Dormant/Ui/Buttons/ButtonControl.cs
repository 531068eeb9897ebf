namespace Spindrift.Dormant;

public interface IButtonControl
{
    void Click();
}

/// <summary>What the <see cref="Button"/> on its object does.</summary>
public class ButtonControl : Component, IButtonControl
{
    public virtual void Click() { }

    protected override void Wake() => Object.Get<Button>()?.Clicked += Click;
}
