namespace Spindrift.Dormant;

/// <summary>Base of savers that define their states themselves.</summary>
public abstract class AbstractStateSaver : RememberingStateSaver
{
    public List<string> states = [];

    public int Lenght => states.Count;

    protected override int Count => Lenght;

    protected override string NameOf(int index) => states[index];
}
