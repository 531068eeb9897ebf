namespace Spindrift.Framework;

/// <summary>A popup that has an answer when it has closed.</summary>
public interface IQuestionPopup
{
    object? Answer { get; }

    /// <summary>The answer of a player who only closes it.</summary>
    IQuestionPopup SetDefaultAnswerValue(object? defaultValue);
}
