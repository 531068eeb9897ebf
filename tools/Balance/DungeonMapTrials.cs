using Spindrift.Ads;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Modes;

namespace Spindrift.Tools;

/// <summary>The rows of the dungeon map. The player keeps to the light stages, and buys the dearest perks that the mana allows.</summary>
static class DungeonMapTrials
{
    const string BossFalls = "boss falls at first try";

    /// <summary>
    /// The campaign runs after which the mode is meant to be played, and the tries of a guided run before its player gives up.
    /// </summary>
    const int OpensAfter = 22, Patience = 5;

    internal static ModeTrial[] All =>
    [
        new("Dungeon map, guided", static (career, tally) => Play(career, tally, isGuided: true))
        {
            // The mode stays closed until this boss has fallen.
            Judge = static (tally, runs) =>
                runs >= OpensAfter && tally.Of(BossFalls).Average() < 1 / 3.0
                    ? "the boss falls to fewer than a third of the players" : null,
        },
        new("Dungeon map", static (career, tally) => Play(career, tally, isGuided: false)),
        new("Dungeon map, one revive", static (career, tally) => Play(career, tally, isGuided: false)) { Ads = (AdPlacements.Revive, 1) },
    ];

    static void Play(Career career, Tally tally, bool isGuided)
    {
        if (!TryPlay(career, tally, isGuided)) throw new InvalidOperationException("The day's free run cannot be started");
    }

    /// <summary>Plays the mode once. Returns false without a free run or a ticket.</summary>
    internal static bool TryPlay(Career career, Tally tally, bool isGuided)
    {
        var map = Resolver.Need<DungeonMapManager>();
        map.Progress.Data.tutorialDone = !isGuided;
        if (!map.StartAttempt() || !map.LaunchSelected()) return false;
        var run = map.CurrentRun!;
        for (var tries = 0; ;)
        {
            if (!career.PlayOut()) throw new InvalidOperationException("A stage came to no end");
            career.Wait(() => run.IsFinished || Find.First<DungeonChoicePopup>() is { isVisible: true }
                || DungeonMapWindow.Current != null);
            if (run.IsFinished) break;
            if (DungeonMapWindow.Current is { } shop) GoOn(map, shop, tally);
            else if (run.BattleNode!.IsBoss || ++tries == Patience) break;
            else Find.First<DungeonChoicePopup>()!.HideWindow();
        }
        tally.Note(isGuided ? BossFalls : "won", run.IsWon);
        tally.Note("stages cleared", run.State.completed.Count);
        tally.Note("seconds", run.State.activeSeconds);
        tally.Note("keys", run.EscapeKeysCollected);
        return true;
    }

    static void GoOn(DungeonMapManager map, DungeonMapWindow shop, Tally tally)
    {
        var run = map.CurrentRun!;
        if (run.State.shopsOpened == 1) tally.Note("mana in the first shop", run.State.mana);
        foreach (var (index, _) in run.State.shop.offers.Index().OrderByDescending(static offer => offer.Item.price)) map.Buy(index);
        map.CloseShop();
        map.Select(run.Available.OrderBy(static node => node.IsRed).First().Id);
        map.ContinueInPlace(choiceSeconds: 0);
        shop.Close();
    }
}
