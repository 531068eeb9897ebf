using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Enter and Space click what the screen is there for; see <see cref="IClickHandler.Weight"/>. Of several the largest counts, and
/// between equals the keys do nothing. Nor do they while a text is typed.
/// </summary>
static class EnterKey
{
    internal static void Press()
    {
        if (Find.All<InputField>().Exists(static field => field.IsFocused)) return;
        ((int, float) Rank, Vector2 At) best = default;
        var isAlone = false;
        foreach (var handler in Find.All<IClickHandler>())
        {
            if (handler.Weight <= 0 || handler is Control { IsUsable: false } || Reach((Component)handler) is not { } at) continue;
            var size = ((Component)handler).Object.Box!.Size;
            var rank = (handler.Weight, size.X * size.Y);
            var order = rank.CompareTo(best.Rank);
            if (order == 0) isAlone = false;
            else if (order > 0) (best, isAlone) = ((rank, at), true);
        }
        if (isAlone) Pointers.Current.Tap(best.At);
    }

    /// <summary>The middle of what the window shows of it, if a click there is for it.</summary>
    static Vector2? Reach(Component handler)
    {
        if (handler.Object.Box is not { } box) return null;
        var seen = box.OnScreen.Cut(new Rect(0, 0, Screen.Width, Screen.Height));
        return seen is { Width: > 0, Height: > 0 } && Pointers.Receiver<IClickHandler>(seen.Centre) == handler.Object ? seen.Centre : null;
    }
}
