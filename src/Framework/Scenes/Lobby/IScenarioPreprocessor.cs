namespace Spindrift.Framework;

/// <summary>Has a say in which steps come into the lobby's queue.</summary>
public interface IScenarioPreprocessor : ISceneComponent
{
    /// <summary>Whether the queue keeps the step.</summary>
    /// <param name="tag">The step's own, or the name of the popup that it opens.</param>
    bool ProcessByTag(IScenarioItem item, string tag);
}

/// <summary>A step of the scene that the <see cref="IScenarioPreprocessor"/> knows by a name.</summary>
public interface ITagNameProvider
{
    string TagName { get; }
}
