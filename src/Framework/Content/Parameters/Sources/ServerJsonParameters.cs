namespace Spindrift.Framework;

/// <summary>The source of one parameter document.</summary>
public abstract class ServerJsonParameters
{
    /// <summary>Raised when a load has ended.</summary>
    public abstract event Action? ChangedEvent;

    /// <summary>
    /// Whether the document has loaded. False again while it reloads for another group, but <see cref="Data"/> stays readable.
    /// </summary>
    public abstract bool IsLoaded { get; }

    public abstract GameParametersCollection Data { get; }

    /// <summary>The key of the overrides for focus groups.</summary>
    public abstract string OverridesKey { get; }

    public abstract void LoadFocusGroupData(string focusGroupId);
}

/// <summary>A document that is given and never changes, such as an offer received while the game runs.</summary>
public class RuntimeServerJsonParameters(JSONNode json) : ServerJsonParameters
{
    public override event Action? ChangedEvent { add { } remove { } }

    public override bool IsLoaded => true;

    public override GameParametersCollection Data { get; } = new(json);

    public override string OverridesKey => "";

    public override void LoadFocusGroupData(string focusGroupId) { }
}

/// <summary>An empty document, so that every default applies.</summary>
public sealed class EmptyServerJsonParameters() : RuntimeServerJsonParameters("{}");
