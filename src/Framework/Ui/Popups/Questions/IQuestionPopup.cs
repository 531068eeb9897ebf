namespace Spindrift.Framework;

/// <summary>A popup that has an answer when it is closed.</summary>
public interface IQuestionPopup
{
    object? Answer { get; }

    /// <summary>Sets the answer for a player who closes the popup without choosing.</summary>
    IQuestionPopup SetDefaultAnswerValue(object? defaultValue);
}
