namespace Spindrift.Engine;

/// <summary>Whether the player is there: components hear of every change through their hooks.</summary>
public sealed partial class Game
{
    /// <summary>The window has the player's keyboard.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>The player left: nothing is stepped until they come back.</summary>
    public bool IsPaused { get; private set; }

    public void SetFocus(bool focused)
    {
        if (HasFocus == focused || IsQuitting) return;
        HasFocus = focused;
        if (!focused) Hover.End(this);
        Tell(focused ? static c => c.Focused(true) : static c => c.Focused(false));
    }

    public void SetPaused(bool paused)
    {
        if (IsPaused == paused || IsQuitting) return;
        IsPaused = paused;
        Tell(paused ? static c => c.Paused(true) : static c => c.Paused(false));
        if (paused) Saver.SaveNow();        // the game may never go on
    }
}
