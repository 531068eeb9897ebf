namespace Spindrift.Framework;

/// <summary>Where the document of one type comes from.</summary>
public abstract class ServerJsonParameters
{
    /// <summary>A load has ended.</summary>
    public abstract event Action? ChangedEvent;

    /// <summary>False again while it loads for another group. <see cref="Data"/> can be read all the same.</summary>
    public abstract bool IsLoaded { get; }

    public abstract GameParametersCollection Data { get; }

    /// <summary>Of the block that says what is different for each focus group.</summary>
    public abstract string OverridesKey { get; }

    public abstract void LoadFocusGroupData(string focusGroupId);
}

/// <summary>A document that is at hand and never changes, such as an offer that has come while the game runs.</summary>
public class RuntimeServerJsonParameters(JSONNode json) : ServerJsonParameters
{
    public override event Action? ChangedEvent { add { } remove { } }

    public override bool IsLoaded => true;

    public override GameParametersCollection Data { get; } = new(json);

    public override string OverridesKey => "";

    public override void LoadFocusGroupData(string focusGroupId) { }
}

/// <summary>No document: every default counts.</summary>
public sealed class EmptyServerJsonParameters() : RuntimeServerJsonParameters("{}");
