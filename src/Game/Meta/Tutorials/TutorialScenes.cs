/*
 * Builds each gallery scene by first writing the saved state that leads to the wanted moment, then
 * building the real lobby or level with a small helper component. In the lobby, Pupil starts the
 * tutorial and clicks through the tasks before the wanted one. In a level, AtPlay waits until the
 * run is active and then performs an action once.
 */
using Spindrift.Level;
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Gallery: the tutorials, each at the moment in which a new player sees it.</summary>
static class TutorialScenes
{
    /// <summary>
    /// The number of presses decides which task stays visible. Step 1 with 3 presses passes the
    /// workshop tab, the damage button and the Home tab, and so stops at Play.
    /// </summary>
    public static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("tutorial-cards", static () => Lobby(step: 0, presses: 0)),
        ("tutorial-card", static () => Lobby(step: 0, presses: 1)),
        ("tutorial-upgrade", static () => Lobby(step: 0, presses: 2)),
        ("tutorial-close", static () => Lobby(step: 0, presses: 3)),
        ("tutorial-workshop", static () => Lobby(step: 1, presses: 0)),
        ("tutorial-damage", static () => Lobby(step: 1, presses: 1)),
        ("tutorial-play", static () => Lobby(step: 1, presses: 3)),
        ("tutorial-hint", static () => Level(static () => Variables.SetCurrency(Currency.Cash, 70))),
        ("tutorial-intro", static () => Level(Explain)),
        ("tutorial-bonus", Bonus),
    ];

    static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    /// <param name="presses">The number of tasks that are completed automatically.</param>
    static SceneObject Lobby(int step, int presses)
    {
        Tutorials.AreShown = true;
        Variables.SetCommonWorldKeys("W1", "LVL1", step + 1, save: false);
        Variables.SetCurrency(Currency.Coins, 480);
        // TryToShow rewinds to the stored step, so this must be written before Pupil starts the
        // tutorial.
        Preferences.Set(TutorialManager.StepsKey, step);
        // The tasks for opening and upgrading this card are skipped unless it can be levelled up.
        if (CardsManager.Instance is { } cards) cards.AddCard(Array.FindIndex(cards.configCards, static c => c.cardName == "Power"), 2);
        return LobbyContext.Build().With(new Pupil(presses));
    }

    /// <summary>
    /// The action needs a running level: 70 cash, for example, exceeds the 65 at which BasicHint
    /// appears, but BasicHint ignores cash until the run is active.
    /// </summary>
    static SceneObject Level(Action atPlay)
    {
        Tutorials.AreShown = true;
        return InGameContext.Build().With(new AtPlay(atPlay));
    }

    static void Explain()
    {
        var canvas = new SceneObject("Intro", Box.Fill()) { new Canvas { Order = 45 } };
        Game.Current.Root.Add(canvas);
        var controls = Find.First<ControlButtonController>()!;
        TutorialIntro.Show(TutorialIntro.Template, canvas, null).Begin(
        [
            new(Loc.Get("mode_step_inf_2"))
            {
                balls = true, icon = TutorialIntro.Icon.Balls, copy = LevelProgressInfo.Instance?.Label,
                lift = controls.m_buttonUpgradePower.Object,
            },
            new(Loc.Get("mode_step_inf_1")) { copy = LevelProgressInfo.Instance?.Label },
        ], Palette.Azure, Loc.Get("tutorial_tap_continue"), bubbleY: -400);
    }

    static SceneObject Bonus()
    {
        // These values are stored before the level is built; the rest needs its live controllers
        // and waits for play.
        Variables.SetCommonWorldKeys("W1", "LVL1", 5, save: false);
        Preferences.Set(LegendaryBonusCardFtue.LossesKey, 3);
        return Level(static () =>
        {
            // A bonus card is always an upgrade of a card that the ball has.
            var carried = UpgradeOfferManager.Instance!.GetOfferCardBoosts()![0];
            (carried.owned, carried.isNew) = (true, false);
            // The carried card and the lowered level requirement must be in place before the
            // experience is added, which therefore comes last.
            LevelManager.Instance!.AddCardAbility(carried);
            LegendaryBonusCardFtue.Instance!.m_requiredPlayerLevel = 0;
            ExperianceController.Instance!.AddExperiance(ExperianceController.Instance.Needed);
        });
    }

    sealed class AtPlay(Action what) : Component
    {
        protected override void Update()
        {
            if (LevelManager.Instance is not { IsActive: true }) return;
            // Switched off before the call, so the action runs only once.
            Enabled = false;
            what();
        }
    }

    sealed class Pupil(int presses) : Component
    {
        // The lobby's queue, which usually starts the tutorial, does not run in the gallery.
        protected override void Start() => Resolver.Need<ILobbyTutorial>().TryToShow();

        protected override void Update()
        {
            // At 0 presses the current cue is left on screen. Until then, one waiting cue is
            // clicked per Update, and frames without one use up no press.
            if (presses == 0 || Find.First<TutorialCue>() is not { IsWaiting: true } cue) return;
            presses--;
            TutorialTargets.ButtonOf(cue.Target!)!.Click();
        }
    }
}
