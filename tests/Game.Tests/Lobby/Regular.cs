using Spindrift.Ads;
using Spindrift.App;
using Spindrift.Leaderboards;
using Spindrift.LiveOps;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Outside;
using Spindrift.Tools;

namespace Spindrift.Tests;

/// <summary>
/// A player in quick motion, with everything on: each run is over at once, and whatever opens by itself in a lobby is noted and closed.
/// They take part in all that brings a popup later: quests, pass, race, modes and ads.
/// </summary>
sealed class Regular(int cohort) : IDisposable
{
    /// <summary>Longer than any step waits before it opens its window.</summary>
    const float Hesitation = 0.8f;

    const int MostFrames = 6000, SecondsOfRun = 90;

    readonly MemoryStorage _files = new();
    readonly QuietClock _clock = new();
    TestGame _game = null!;

    /// <summary>Off, rewards that a popup offers are left lying, so that it comes again and again.</summary>
    public bool Claims { get; init; } = true;

    public List<Stay> Stays { get; } = [];

    public static int Runs => Resolver.Need<IGlobalVariables>().GetCampaignRunsCount();

    public void Launch(DateTimeOffset at)
    {
        Dispose();
        if (Stays.Count == 0) _files.Write("house_games.json", """{"name":"Regular"}""");       // signed in, so in the league
        _clock.Begin = at;
        _game = TestGame.Start(new Devices { Storage = _files, WallClock = _clock }, seed: Stays.Count + 1);
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.release;
        CustomBuildSettings.Instance.forcedFocusGroupId = cohort;
        Assert.True(Playthrough.Connected(new SpindriftApp { ShowsTutorials = true }).BeginAndLoad());
        CloseWhatOpens(isArrival: true);
    }

    public void Run(bool wins)
    {
        TakePart();
        BarWindowController.Instance!.MainMenu.Current.PressPlay();
        Until(static () => LevelManager.Instance is { IsActive: true });
        var level = LevelManager.Instance!;
        _clock.Begin = _clock.Begin.AddSeconds(SecondsOfRun);
        if (Runs % 10 == 9) InterstitialManager.Instance!.ShowInterstitialBonus();
        if (Runs % 10 == 3) Resolver.Need<IRewardedManager>().ShowRewarded(AdPlacements.Revive, null, static () => { }, static () => { });
        Until(static () => Find.First<HouseAd>() is null, static () => BackKey.Press());
        if (wins) Delver.BreakRings();
        else
        {
            level.DestroyPlayer();
            level.ContinueGiveUp();
        }
        RunEnd.Pass(Step);
        CloseWhatOpens(isArrival: false);
    }

    /// <summary>Leaves a result in the table of each mode that is open, for tomorrow's summaries.</summary>
    public static void PlayModes()
    {
        foreach (var mode in (IDailyRunMode[])[Resolver.Need<InfiniteManager>(), Resolver.Need<TimeAttackManager>()])
            if (mode.IsUnlocked) mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 40);
        if (Resolver.Need<DuelTable>() is { IsUnlocked: true } duels) duels.Progress.RecordDuel(InfiniteClock.UtcNow, DuelRating.Current);
    }

    public void CloseWhatOpens(bool isArrival)
    {
        Until(static () => BarWindowController.Instance != null && Resolver.Need<IInGameEntry>().CanEnterInGame);
        var (stay, calm, frames, isLedToPlay) = (new Stay(DateTimeProvider.Now, Runs, isArrival), 0f, 0, false);
        var (queue, hand) = (Resolver.Need<LobbyIdleScenario>(), new Hand(Step));
        var seen = new HashSet<IUIDisplayWindow>();
        Stays.Add(stay);
        Until(() => calm > Hesitation || isLedToPlay, () =>
        {
            calm = queue.IsCalm ? calm + Game.LongestStep : 0;
            if (!OpenPopups.Current.IsAnyOpen) seen.Clear();
            if (Newcomer.PointedAt is { } pointed && Eyes.Targets().Find(one => one.Object == pointed && !one.IsDragged) is { } target)
            {
                hand.Tap(target.At);
                isLedToPlay = pointed == BarWindowController.Instance?.MainMenu.Current.TutorialButton;
            }
            Resolver.Need<RewardController>().ClaimReward();
            if (OpenPopups.Current.TopWindow is not { } top || top is CardInfoWindow) return;
            // What a claim brings was asked for.
            if (top.GetType() != typeof(RewardPopup) && seen.Add(top))
            {
                stay.Windows.Add(top.GetType().Name);
                if (Claims) Claim(top);
            }
            if (++frames % 10 != 0) return;
            if (top is not Popup popup) top.HideWindow();
            else if (popup.CurrentPopupState == Popup.PopupState.Resumed) popup.onCloseButton();
        });
    }

    public void Dispose() => _game?.Dispose();

    static void TakePart()
    {
        var quests = Resolver.Need<DailyQuestsManager>();
        if (quests.UnlockedPopupEverShown) quests.ClaimLoginCalendar();
        foreach (var quest in quests.GetCurrentDayState()!.quests) quests.ClaimQuestReward(quest.templateId);
        if (Resolver.Find<BaseSkyRaceController>() is { IsActive: true, IsEventAccepted: false } race
            && race.skyRaceEvent.IsStartPopupShowed) race.GrantEventAccess();
    }

    static void Claim(IUIDisplayWindow window)
    {
        var league = Resolver.Need<LeaderboardManager>();
        if (window is ExperienceMainPopup) Resolver.Need<ExperienceController>().GiveRewards();
        else if (window is WeeklyResultsPanel) league.TryClaimReward(league.GetUnclaimedReward()!.cycleId, out _);
    }

    void Until(Func<bool> isThere, Action? meanwhile = null)
    {
        for (var i = 0; !isThere(); i++)
        {
            if (i == MostFrames) Assert.Fail($"Stuck before {OpenPopups.Current.TopWindow} after\n{string.Join('\n', Stays)}");
            meanwhile?.Invoke();
            Step();
        }
    }

    void Step()
    {
        _game.AwaitWorkers();
        _game.Step(seconds: Game.LongestStep);
    }

    /// <summary>One time in the lobby, and what opened there by itself.</summary>
    public sealed record Stay(DateTime When, int Runs, bool IsArrival)
    {
        public List<string> Windows { get; } = [];

        public override string ToString() => $"{When:ddd dd HH:mm} {(IsArrival ? "launch" : $"run {Runs}")}: {string.Join(", ", Windows)}";
    }
}
