using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Modes;

namespace Spindrift.Tools;

/// <summary>The rows of the staged dungeon. The player keeps to the standard routes.</summary>
static class DungeonTrials
{
    const string Won = "won";

    /// <summary>The campaign runs after which the mode is meant to be played.</summary>
    const int OpensAfter = 22;

    internal static ModeTrial[] All =>
    [
        new("Staged dungeon, easy", static (career, tally) => Play(career, tally, difficulty: 0))
        {
            Judge = static (tally, runs) => runs >= OpensAfter && tally.Of(Won).Average() < 1 / 3.0 ? "fewer than a third win" : null,
        },
        new("Staged dungeon, normal", static (career, tally) => Play(career, tally, difficulty: 1)),
        new("Staged dungeon, hard", static (career, tally) => Play(career, tally, difficulty: 2)),
    ];

    static void Play(Career career, Tally tally, int difficulty)
    {
        var dungeon = Resolver.Need<DungeonManager>();
        if (!dungeon.StartRun(difficulty, ignoreEntryCost: false)) throw new InvalidOperationException("The free run cannot be started");
        var run = dungeon.CurrentRun!;
        while (!run.IsFinished)
        {
            if (!career.PlayOut()) throw new InvalidOperationException("A stage came to no end");
            career.Wait(() =>
            {
                if (run.IsFinished || LevelManager.Instance is { IsActive: true }) return true;
                if (OpenPopups.Current.TopWindow is DungeonChoicePopup routes) routes.HideWindow();
                else career.Answer();
                return false;
            });
        }
        tally.Note(Won, run.IsWon);
        tally.Note("stages cleared", run.IsWon ? run.StageCount : run.StageIndex);
        tally.Note("seconds", run.ActiveSeconds);
    }
}
