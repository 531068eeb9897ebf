namespace Spindrift.Engine;

/// <summary>Switches, numbers and triggers by name. They need no declaring and are 0 until set.</summary>
public sealed partial class Animator
{
    readonly Dictionary<string, float> _values = [];

    /// <summary>Whether any transition depends on this parameter.</summary>
    public bool HasParameter(string name)
    {
        foreach (var transition in Transitions)
            if (transition.Parameter == name) return true;
        return false;
    }

    public float GetFloat(string name) => _values.GetValueOrDefault(name);

    public int GetInteger(string name) => (int)GetFloat(name);

    public bool GetBool(string name) => GetFloat(name) != 0;

    public void SetFloat(string name, float value) => _values[name] = value;

    public void SetInteger(string name, int value) => SetFloat(name, value);

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    /// <summary>Sets a trigger, which stays set until a transition uses it up.</summary>
    public void SetTrigger(string name) => SetBool(name, true);

    public void ResetTrigger(string name) => SetBool(name, false);

    /// <summary>The first transition in the list that can be taken now.</summary>
    Transition? OpenTransition(StateInfo from)
    {
        foreach (var way in Transitions)
        {
            if (way.From is null ? way.To == from.State.Name && !way.IsTrigger : way.From != from.State.Name) continue;
            if (way.Parameter is null ? from.NormalizedTime >= 1 : GetFloat(way.Parameter) == way.Value) return way;
        }
        return null;
    }
}
