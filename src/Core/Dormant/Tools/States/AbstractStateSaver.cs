namespace Spindrift.Dormant;

/// <summary>Base of savers that know themselves how a state looks.</summary>
public abstract class AbstractStateSaver : RememberingStateSaver
{
    public List<string> states = [];

    public int Lenght => states.Count;

    protected override int Count => Lenght;

    protected override string NameOf(int index) => states[index];
}
