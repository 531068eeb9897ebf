namespace Spindrift.Engine;

/// <summary>Whether the player is present. Components are told of changes through their hooks.</summary>
public sealed partial class Game
{
    /// <summary>Whether the window has the keyboard.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>Whether the game stands still because the player left.</summary>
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
        if (paused) Saver.SaveNow(); // the game may never go on
    }

    /// <summary>So many real seconds have passed since the game was paused. It plays none of them.</summary>
    public void StandStill(double seconds) => Clock.Real += seconds;
}
