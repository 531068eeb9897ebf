/*
 * Takes a game through the end of one run to the chest window, for tests of opening chests. The
 * constructor starts the level scene with a given count of runs, wins or leaves the run, walks on
 * to the window and then sets the keys. This object stands in for both the ad service and the
 * popup for missing keys, so it records what was asked and the test decides how it ends.
 */
using Spindrift.App;
using Spindrift.Level;
using Spindrift.Meta;
using Spindrift.Tools;

namespace Spindrift.Tests;

/// <summary>The chest window of the real level scene, after a run that was left or won. Ads end when the test says so.</summary>
sealed class ChestPlay : IDisposable, IRewardedManager, IKeysShortagePopup
{
    readonly TestGame _game;
    readonly Kills? _kills;
    (Action Success, Action Failure) _ad;

    public ChestPlay(int runs, int keys, Kills? kills = null, bool isWon = false)
    {
        _game = TestGame.Start(kills is null ? null : new Devices { Storage = kills.Storage });
        var app = new SpindriftApp
        {
            Scene = InGameContext.Name, Loaded = () => Variables.SetCommonWorldKeys("W1", $"LVL{runs}", runs, save: true),
        };
        app.Connect<IRewardedManager>(this).Connect<IKeysShortagePopup>(this).BeginAndLoad();
        _game.Until(static () => LevelManager.Instance != null && Resolver.Need<IInGameEntry>().CanEnterInGame);
        if (isWon) Win();
        else LevelManager.Instance!.PrematureExit();
        Window = RunEnd.ToChests(() => _game.Step())!;
        // Set after the run, so that nothing earned in it changes the number of keys the test
        // asked for.
        Variables.SetCurrency(Currency.Keys, keys);
        Saving.Now();
        // Assigned last, so that the steps up to here are played directly and Play goes through
        // the kills from then on.
        _kills = kills;
    }

    public static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    public static ChestHaul Haul => Resolver.Need<ChestHaul>();

    /// <summary>What the player has, and how many runs are counted.</summary>
    public static (long Keys, long Coins, long Gems, int Copies, int Runs) Owned => (
        Variables.GetCurrency(Currency.Keys), Variables.GetCurrency(Currency.Coins), Variables.GetCurrency(Currency.Gems),
        Enumerable.Range(0, CardsManager.Instance!.configCards.Length).Sum(Copies), Variables.GetCampaignRunsCount());

    public PickChestWindow Window { get; }

    public IReadOnlyList<ChestGroupButton> Chests => Window.Group!.m_chestButtons;

    public bool HasAds { get; set; } = true;

    /// <summary>The placement of the last ad.</summary>
    public string? Placement { get; private set; }

    /// <summary>The last offer of keys.</summary>
    public (ChestType Type, int Cost, Action Enough)? Shortage { get; private set; }

    public void Play(float seconds)
    {
        if (_kills is null) _game.Play(seconds);
        else _kills.Play(_game, seconds);
    }

    /// <summary>
    /// Needs an ad that was shown before, since the two actions come from the last call to
    /// ShowRewarded.
    /// </summary>
    public void EndAd(bool isWatched) => (isWatched ? _ad.Success : _ad.Failure)();

    public void Dispose() => _game.Dispose();

    bool IRewardedManager.HasReadyAds(string placement, Action? ready) => HasAds;

    void IRewardedManager.ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure) =>
        (Placement, _ad) = (placement, (success, failure));

    /// <summary>
    /// Opens nothing; the test calls the kept action itself when the player is to have enough keys.
    /// </summary>
    void IKeysShortagePopup.Show(ChestType chest, int cost, Action enough) => Shortage = (chest, cost, enough);

    void Win()
    {
        // The hits have to wait until the ball is under way.
        _game.UntilBallFlies();
        var run = LevelManager.Instance!;
        while (run.CurrentRingID < run.Rings.Length) run.HitFirstRing(1e9f, null);
    }

    static int Copies(int card)
    {
        CardsManager.Instance!.GetCardInformation(card, out _, out _, out var count, out _, out _, out _);
        return count;
    }
}
