using Spindrift.PlayerData;

namespace Spindrift.Meta;

/// <summary>
/// Explains a mode at its first run. It outlives scenes and follows the events of levels itself. A mode must call <see
/// cref="OnRunStarting"/> and <see cref="Hide"/>, and the duel also <see cref="OnDuelConstructed"/>.
/// </summary>
public sealed class ModeIntroTutorial : Component
{
    const float MaxLoadWait = 20;
    const int HudSettleFrames = 2, Order = 45;

    static readonly Color DuelAccent = new(0.302f, 0.839f, 0.18f), InfiniteAccent = new(0.102f, 0.722f, 0.949f),
        TimeAttackAccent = new(0.635f, 0.235f, 1);

    public enum Mode { Duel, Infinite, TimeAttack }

    public required Mode m_mode;
    public required string m_shownKey;

    /// <summary>Finds the part of the HUD to explain: duels highlight it, other modes copy its text. Required for an explanation.</summary>
    public Func<SceneObject?>? m_highlight;

    /// <summary>Finds the object that a duel highlights instead of the usual one.</summary>
    public Func<SceneObject?>? m_highlightEntrance;

    public Func<TutorialIntro>? m_introBlueprint = TutorialIntro.Template;

    TutorialIntro? intro;

    public Color Accent => m_mode switch { Mode.Duel => DuelAccent, Mode.Infinite => InfiniteAccent, _ => TimeAttackAccent };

    public bool IsPending => m_introBlueprint != null && m_highlight != null && !new OneTimeFlag(m_shownKey).IsSet;

    /// <summary>Whether the explanation or its cover is on the screen.</summary>
    public bool IsShowing => intro != null;

    /// <summary>The explanation of a mode; null when tutorials are off.</summary>
    public static ModeIntroTutorial? Of(Mode mode) =>
        Services.Home.AllBelow<ModeIntroTutorial>(inactive: true).Find(one => one.m_mode == mode);

    /// <summary>Covers the screen while the first run of the mode loads. Must be called when the mode starts a run.</summary>
    public void OnRunStarting()
    {
        if (intro != null || !IsPending) return;
        Cover();
        Run(DropCoverIfNoRun());
    }

    public void OnDuelConstructed() => TryShow();

    /// <summary>Ends the explanation. Must be called when a run could not start or has stopped, and when a duel is decided.</summary>
    public void Hide()
    {
        StopRoutines();
        intro?.Finish();
    }

    internal static SceneObject BuildAll() => new("ModeIntros", Box.Fill())
    {
        new Canvas { Order = Order },
        new ModeIntroTutorial { m_mode = Mode.Duel, m_shownKey = "duel_tutorial_shown" },
        new ModeIntroTutorial { m_mode = Mode.Infinite, m_shownKey = "infinite_tutorial_shown", m_highlight = Progress },
        new ModeIntroTutorial { m_mode = Mode.TimeAttack, m_shownKey = "time_attack_tutorial_shown", m_highlight = Progress },
    };

    protected override void Enable()
    {
        if (m_mode == Mode.Duel) return;
        LevelManager.OnLevelStartAction += OnLevelStarted;
        LevelManager.OnLevelConstructionAction += OnLevelConstructed;
        LevelManager.OnLevelStopAction += Hide;
    }

    protected override void Disable()
    {
        LevelManager.OnLevelStartAction -= OnLevelStarted;
        LevelManager.OnLevelConstructionAction -= OnLevelConstructed;
        LevelManager.OnLevelStopAction -= Hide;
        if (!Game.IsQuitting) Hide();
    }

    static SceneObject? Progress() => LevelProgressInfo.Instance?.Label.Object;

    bool IsThisMode() => LevelManager.Instance is { IsInfinite: true } level && level.IsTimeAttack == (m_mode == Mode.TimeAttack);

    void OnLevelStarted()
    {
        if (IsThisMode()) TryShow();
    }

    /// <summary>Pauses the game until the explanation ends. The rings already appear behind it.</summary>
    void OnLevelConstructed()
    {
        if (intro is { IsRunning: true } && IsThisMode()) Resolver.Need<ITimeScale>().Set(this, 0);
    }

    void TryShow()
    {
        if (!IsPending) return;
        new OneTimeFlag(m_shownKey).TrySet();
        StopRoutines();
        Cover();
        Run(Show());
    }

    void Cover() => intro ??= TutorialIntro.Show(m_introBlueprint!, Object, OnIntroDone);

    void OnIntroDone()
    {
        intro = null;
        Resolver.Find<ITimeScale>()?.Remove(this);
    }

    IEnumerator DropCoverIfNoRun()
    {
        yield return Wait.RealSeconds(MaxLoadWait);
        intro?.Finish();
    }

    IEnumerator Show()
    {
        for (var i = 0; i < HudSettleFrames; i++) yield return null;
        intro?.Begin(Steps(), Accent, Loc.Get("tutorial_tap_continue"));
    }

    TutorialIntro.Step[] Steps()
    {
        var highlight = m_highlight!();
        if (m_mode == Mode.Duel)
        {
            return
            [
                new(Loc.Get("mode_step_duel_1")) { balls = true, withBot = true },
                new(Loc.Get("mode_step_duel_2")) { lift = m_highlightEntrance?.Invoke() ?? highlight },
            ];
        }
        var isTimed = m_mode == Mode.TimeAttack;
        return
        [
            new(isTimed ? Loc.Get("mode_step_ta_1") : Loc.Get("mode_step_inf_1"))
            {
                copy = highlight?.Get<Label>(), copyRoot = LevelProgressInfo.Instance?.Object,
            },
            new(isTimed ? Loc.Get("mode_step_ta_2") : Loc.Get("mode_step_inf_2")) { balls = true },
        ];
    }
}
