namespace Spindrift.Engine;

/// <summary>A way into a state. Without a state to start from, it can be taken from any other. The fade is in seconds.</summary>
public sealed class Transition
{
    internal readonly string To;
    internal readonly string? From, Parameter;
    internal readonly float Value, Fade;
    internal readonly bool IsTrigger;

    Transition(string? from, string to, string? parameter, float value, float fade, bool isTrigger = false) =>
        (From, To, Parameter, Value, Fade, IsTrigger) = (from, to, parameter, value, fade, isTrigger);

    /// <summary>
    /// A transition that uses up a trigger and restarts the state if it is already playing. It
    /// leads to the state named like the trigger unless told otherwise.
    /// </summary>
    public static Transition On(string trigger, string? to = null, string? from = null, float fade = 0) =>
        new(from, to ?? trigger, trigger, 1, fade, isTrigger: true);

    public static Transition When(string parameter, int value, string to, string? from = null, float fade = 0) =>
        new(from, to, parameter, value, fade);

    public static Transition When(string parameter, bool value, string to, string? from = null, float fade = 0) =>
        When(parameter, value ? 1 : 0, to, from, fade);

    /// <summary>A transition that is taken once the first state has played through.</summary>
    public static Transition After(string from, string to, float fade = 0) => new(from, to, null, 0, fade);
}
