/*
 * Holds the time scale at 0 from the moment a duel is constructed until the numbers have run out.
 * Begin starts the routine Count, which waits until nothing covers the screen, fades in, pops one
 * number for each hint key and lets the duel go at the closing word. The animation uses unscaled
 * time, since scaled time stands still meanwhile. Stop, which also runs when the duel is resolved,
 * cuts this short without raising OnFinished.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>Pauses a duel and counts down to its start, with one of its rules under each number.</summary>
public sealed class DuelCountdown : Component
{
    const float FadeInSeconds = 0.15f, PopSeconds = 0.25f, PopScale = 1.6f;

    /// <summary>
    /// Holds the handlers of OnFinished. Adding, removing and raising all fetch it through
    /// Game.Shared, so they meet in the same object.
    /// </summary>
    sealed class Shared
    {
        public Action? Finished;
    }

    public Color m_goColor = Palette.Mint;
    public float m_stepSeconds = 1, m_goSeconds = 0.6f;

    /// <summary>Text keys, one for each number.</summary>
    public string[] m_hintKeys = ["duel_countdown_hint_3", "duel_countdown_hint_2", "duel_countdown_hint_1"];

    readonly Label m_number = Fonts.Display(390, Palette.Saffron).Lifted().Says().Shrinks(120),
        m_hint = Fonts.Body(52).Lifted().Says().Shrinks(30);
    readonly CanvasGroup m_group = new();
    readonly SceneObject m_root, _core;

    public DuelCountdown()
    {
        _core = new SceneObject("Core", Box.Of(0, 0))
        {
            m_number.In(Box.Of(1000, 420)),
            new WellFace { Radius = 1000, Darkness = 0.72f, Line = Color.Clear }
                .In(Box.On(0.5f, 0.5f, 1020, 92, y: -272), m_hint.In(Box.Fill(30, 0, 30))),
        };
        m_root = new Image { Color = Color.Clear }.In(Box.Fill(), _core).With(m_group);
        m_root.ActiveSelf = false;
        this.In(Box.Fill(), m_root);
    }

    /// <summary>Raised when the countdown has ended.</summary>
    public static event Action OnFinished
    {
        add => Game.Shared<Shared>().Finished += value;
        remove => Game.Shared<Shared>().Finished -= value;
    }

    public bool IsHolding { get; private set; }

    public string Number => m_number.Text;

    /// <summary>Whether the loading screen or the tutorial still covers the countdown.</summary>
    static bool IsCovered => !Resolver.Need<IInGameEntry>().CanEnterInGame || DuelAwareServices.Intro is { IsShowing: true };

    public void Begin()
    {
        // A second call restarts the count, where two routines would otherwise write to the same
        // labels.
        StopRoutines();
        (IsHolding, Time.Scale) = (true, 0);
        Run(Count());
    }

    public void Stop()
    {
        StopRoutines();
        Release();
        m_root.ActiveSelf = false;
    }

    protected override void Enable()
    {
        DuelLevelManager.OnConstructed += Begin;
        DuelLevelManager.OnResolved += Abort;
    }

    protected override void Disable()
    {
        DuelLevelManager.OnConstructed -= Begin;
        DuelLevelManager.OnResolved -= Abort;
        // Disabling in mid-count must end the pause too, or the time scale would stay at 0.
        Release();
    }

    /// <summary>Keeps the duel paused, even if something else ends a pause meanwhile.</summary>
    protected override void LateUpdate()
    {
        if (IsHolding) Time.Scale = 0;
    }

    void Abort(DuelResult result) => Stop();

    void Release()
    {
        // The check makes repeated calls harmless: once the hold has ended, a time scale set by
        // something else is left alone.
        if (IsHolding) (IsHolding, Time.Scale) = (false, 1);
    }

    IEnumerator Count()
    {
        (m_root.ActiveSelf, m_group.BlocksTouches, m_group.Alpha) = (true, true, 0);
        while (IsCovered) yield return null;
        // Placed only after the wait, so that the camera's view at that moment decides where the
        // middle of the field is.
        _core.Box!.Place = DuelHud.PlaceOf(Vector3.Zero, m_root);
        Write("", Palette.Saffron, "");
        yield return m_group.FadeTo(1, FadeInSeconds).Unscaled();
        // The number of keys sets the length of the count: with three, keys 0, 1 and 2 appear
        // under 3, 2 and 1.
        for (var i = 0; i < m_hintKeys.Length; i++)
        {
            Write($"{m_hintKeys.Length - i}", Palette.Saffron, Loc.Get(m_hintKeys[i]));
            Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Coin);
            yield return Pop(m_stepSeconds, fades: false);
        }
        Write(Loc.Get("duel_countdown_go"), m_goColor, "");
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);
        m_group.BlocksTouches = false;
        // The duel runs while the closing word is still fading, and OnFinished follows only after
        // m_goSeconds, 0.6 s by default.
        Release();
        yield return Pop(m_goSeconds, fades: true);
        m_root.ActiveSelf = false;
        Events.Tell(Game.Shared<Shared>().Finished);
    }

    /// <summary>
    /// An empty hint also switches off the label's parent, so that no empty plate is left on the
    /// screen.
    /// </summary>
    void Write(string number, Color color, string hint) =>
        (m_number.Text, m_number.Color, m_hint.Text, m_hint.Object.Parent!.ActiveSelf) = (number, color, hint, hint != "");

    IEnumerator Pop(float seconds, bool fades)
    {
        for (var time = 0f; time < seconds; time += Time.UnscaledDelta)
        {
            var left = 1 - MathF.Min(1, time / PopSeconds);
            // The square makes the number shrink fast and then settle. After 0.125 s of the 0.25
            // s, left is 0.5 and the scale is 1 + 0.6 * 0.25 = 1.15.
            m_number.Object.Scale = new Vector3(1 + (PopScale - 1) * left * left);
            if (fades) m_group.Alpha = 1 - time / seconds;
            yield return null;
        }
    }
}
