namespace Spindrift.Gameplay;

/// <summary>Texts of the popup that asks whether to leave a mode's run.</summary>
public readonly record struct InfiniteExitTexts(string title, string question, string confirm, string cancel);
