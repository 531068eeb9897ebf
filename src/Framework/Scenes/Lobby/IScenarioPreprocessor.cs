namespace Spindrift.Framework;

/// <summary>Decides which steps are added to the lobby's queue.</summary>
public interface IScenarioPreprocessor : ISceneComponent
{
    /// <summary>Returns whether the queue keeps the step.</summary>
    /// <param name="tag">The step's tag, or the name of the popup that it opens.</param>
    bool ProcessByTag(IScenarioItem item, string tag);
}

/// <summary>A step of the scene with a name for the <see cref="IScenarioPreprocessor"/>.</summary>
public interface ITagNameProvider
{
    string TagName { get; }
}
