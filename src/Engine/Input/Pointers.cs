namespace Spindrift.Engine;

/// <summary>Turns touches into presses, clicks and drags on what lies below them.</summary>
static class Pointers
{
    internal static void Update(Game game) => game.View.FitCanvases();
}
