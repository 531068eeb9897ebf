/*
 * Each press takes one step through the scene's SafeArea components, tints the one found and
 * prints its rectangle beside the screen's. The components are searched for again on each press,
 * so only the index and the current highlight are kept in between.
 */
namespace Spindrift.DebugTools;

/// <summary>
/// Highlights the next safe area of the scene with each press; after the last one it shows the screen's own values again.
/// </summary>
public sealed class DebugToolSafeAreaViewer : BaseDebugComponent
{
    public readonly Label text = Data();
    public Color highlightColor = new Color(0, 1, 0.5f).Fade(0.3f);

    SceneObject? _highlight;
    int _next;

    public void OnButtonClick()
    {
        // The old highlight goes first, so at most one exists and the press that finds no area
        // leaves none.
        _highlight.Live()?.Destroy();
        // With two areas, presses one and two show indexes 0 and 1; the third finds nothing, and
        // Reset sets the index back to 0.
        if (Find.All<SafeArea>().ElementAtOrDefault(_next++)?.Object is not { } area)
        {
            Reset();
            return;
        }
        _highlight = new Image { Color = highlightColor, TakesTouches = false }.In(Box.Fill()).Named("Highlight");
        // Keeps a layout on the area from arranging the highlight among its other children.
        _highlight.Box!.IgnoresLayout = true;
        area.Add(_highlight);
        text.Text = $"Plinth: {Written(Screen.SafeArea)}\n{area.Parent?.Name}: {Written(area.Box!.Rect)}";
    }

    protected override SceneObject[] Layout() => [Line(text), Does("Next", OnButtonClick)];

    protected override void Init() => Reset();

    protected override void Destroyed() => _highlight.Live()?.Destroy();

    static string Written(Rect rect) => $"({rect.X:0}, {rect.Y:0}) {rect.Width:0}x{rect.Height:0}";

    void Reset() => (text.Text, _next) = ($"Plinth: {Written(Screen.SafeArea)}\n Screen: {Screen.Width}x{Screen.Height}", 0);
}
