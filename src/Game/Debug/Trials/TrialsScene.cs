/*
 * Builds a column of cards, each holding the controls of one experiment, and attaches the
 * components that drive them. Components whose labels, buttons or methods the layout needs are
 * created first and attached to their card or cell afterwards. The small helpers at the end give
 * labels, buttons and rows the same look.
 */
namespace Spindrift.DebugTools;

/// <summary>All components for experiments in one gallery scene. It has a save of its own, so their keys can do no harm.</summary>
static class TrialsScene
{
    internal static SceneObject Build()
    {
        var (shakes, damage) = (new TestVibration(), new Switch());
        var events = new EventCounter { textCounter = Figure("0.00") };
        var clock = new TimeCheck { textCounter = Figure() };
        // Made without an action, because ExpMultiplierTest subscribes to both in its Start.
        PushButton minus = Push("-"), plus = Push("+");
        var factor = new ExpMultiplierTest { buttonMinus = minus, buttonPlus = plus, textValue = Figure() };
        // KeyTest and TestAnything both listen to I, so one press logs the key count and the level
        // information.
        var keys = Fonts.BodyLight(ToolParts.TextSize).Tells(
            "P: coins   O: gems   A, R: add or remove a key\nL: set the level   I, X, Space: log details");
        var wallet = Figure();
        // Shows coins, gems and keys in this order, and names the same three currencies as the
        // ones to follow.
        wallet.Follow(() => wallet.Text = $"{Has(Currency.Coins)} / {Has(Currency.Gems)} / {Has(Currency.Keys)}")
            .Currency(Currency.Coins).Currency(Currency.Gems).Currency(Currency.Keys);
        return GalleryStage.Showing(new Column { Spacing = 16 }.In(Box.Fill(),
            Card("Keyboard", keys.In(Box.Across()), Beside(wallet))
                .With(new KeyTest()).With(new TestAnything()).With(new TestAttempt()).With(new EventPerMinuteCounter()),
            Card("Stopwatch and game time", ToolParts.Beside(Cell(Figure()).With(new GameTimer()), Cell(clock.textCounter).With(clock)))
                .With(new TimerSec()),
            Card("Events per second", Beside(events.textCounter, Push("Event", events.RegisterEvent))).With(events),
            Card("Experience multiplier", Beside(minus, factor.textValue, plus)).With(factor),
            Card("Outline and damage numbers",
                ToolParts.Beside(Cell(Figure("12345")).With(new TestGLXOutline { width = 6 }), damage.In(Box.Of(116, 62))))
                .With(new DamageToggle { toggle = damage }),
            Card("Vibration",
                Beside(Push("Selection", shakes.Selection), Push("Success", shakes.Success), Push("Warning", shakes.Warning)),
                Beside(Push("Failure", shakes.Failure), Push("Light", shakes.LightImpact), Push("Medium", shakes.MediumImpact)),
                Beside(Push("Heavy", shakes.HeavyImpact), Push("Rigid", shakes.RigidImpact), Push("Soft", shakes.SoftImpact)))
                .With(shakes).With(new EditorLauncher())));
    }

    static long Has(string currency) => Resolver.Need<IGlobalVariables>().GetCurrency(currency);

    static Label Figure(string text = "") => Fonts.Number(44).Says(text);

    static PushButton Push(string text, Action? clicked = null) => ToolParts.Push(text, clicked);

    /// <summary>
    /// Returns the part's own object. GameTimer relies on this: it looks for a label on the object
    /// it is attached to, so it goes on the cell and not on the card.
    /// </summary>
    static SceneObject Cell(Component part) => part.In(Box.Across(ToolParts.Height));

    static SceneObject Beside(params Component[] parts) => ToolParts.Beside(Array.ConvertAll(parts, Cell));

    static SceneObject Card(string title, params ReadOnlySpan<SceneObject> lines)
    {
        var card = DebugPanel.Card(title);
        card.Add(lines);
        return card;
    }
}
