namespace Spindrift.LiveOps;

/// <summary>
/// The winners, the end of a race, and the player's reward. A reward not taken on the board stays owed until a lobby has paid it.
/// </summary>
public partial class BaseSkyRaceController
{
    /// <summary>How many places win a reward.</summary>
    public const int Winners = 3;

    internal const string eventWinnersPlacesKey = "skyRaceWinnersPlaices", rewardedKey = "skyRaceUserGotReward";

    const string unpaidKey = "skyRaceUnpaidPlace";

    readonly List<Winner> curWinners = [];

    Routine? _finishing;

    /// <summary>Raised with the player's record; null if the race was not accepted or ended while the game was closed.</summary>
    public event Action<SkyRacePlayerData?>? RaceFinishedEvent;

    /// <summary>True only while the race is being ended.</summary>
    public bool IsEventFinished { get; private set; }

    /// <summary>The player's place from 0; null if they are not among the winners.</summary>
    public int? WinningPlace => WinnerNamed(UserName)?.playerPlace;

    static bool IsUserRewarded => prefsManager.GetInt(rewardedKey) != -1;

    public void MarkPrize() => skyRaceEvent.MarkPrizeAsGiven();

    /// <summary>Grants the player's reward and marks it as taken within the call, so that both are saved together.</summary>
    public bool TakeReward()
    {
        if (WinningPlace is not { } place || IsUserRewarded) return false;
        if (!skyRaceEvent.Pay(rewardsController.GetRewardByPlaceIndx(place))) return false;
        prefsManager.SetInt(rewardedKey, 1);
        return true;
    }

    /// <summary>Ends the race after the board has shown the reward. If that could not be granted, it stays owed.</summary>
    public void OnRewardActionFinished()
    {
        if (WinningPlace != null) FinishEvent();
    }

    public void FinishEvent()
    {
        if (IsEventFinished) return;
        IsEventFinished = true;
        Events.Tell(RaceFinishedEvent, CurUserData);
        FinishEventExternal();
        EventTimer.EndCountWithTimeout();
        IsEventFinished = false;
    }

    /// <summary>Clears the race's data except a reward still owed, and leaves the event running.</summary>
    public void FinishEventExternal()
    {
        CheckUserRewarded();
        prefsManager.Set(opponentsProgressDataKey, "");
        prefsManager.Set(eventWinnersPlacesKey, "");
        prefsManager.SetInt(rewardedKey, -1);
        AnimData.Clear();
        opponentsProfiles.Init(prefsManager, GetAmountOfBots());        // needed if the race has not run in this launch
        opponentsProfiles.CleanUp();

        DropRacers();
    }

    void OnDeactivate(BaseSinglePlayerEvent ended)
    {
        if (ended.HasEndedElsewhere) DropRacers();
        else FinishEvent();
    }

    Winner? WinnerNamed(string name) => curWinners.Find(winner => winner.playerName == name);

    void RestoreWinners()
    {
        curWinners.Clear();
        foreach (var entry in Stored(eventWinnersPlacesKey, ';').Take(Winners))
            if (entry.Split(',') is [var name, var text] && int.TryParse(text, out var place)) curWinners.Add(new Winner(name, place));

        // Winners stay at the finish, even if the clock was set back.
        foreach (var racer in CurPlayersData)
            if (WinnerNamed(racer.PlayerName) != null) racer.SetPlayerScore(MaxLvlsProgress);
    }

    /// <summary>Sorts the racers and records new arrivals.</summary>
    void SaveWinners()
    {
        UpdatePlayersData();
        foreach (var racer in SortedCurPlayersData.Take(Winners))
        {
            if (!racer.IsAtTarget || WinnerNamed(racer.PlayerName) != null) continue;
            curWinners.Add(new Winner(racer.PlayerName, racer.PlayerPlace));
            prefsManager.Set(eventWinnersPlacesKey, string.Join(';', curWinners.Select(static w => $"{w.playerName},{w.playerPlace}")));
        }
    }

    /// <summary>Once there are three winners, moves all bots to the finish. Ends the race unless the player has a reward to take.</summary>
    void CheckBotsWinners()
    {
        var isDecided = curWinners.Count >= Winners;
        foreach (var bot in isDecided ? timerBots : [])
        {
            bot.StopBotTimer();
            bot.playerData.SetPlayerScore(MaxLvlsProgress);
        }
        UpdatePlayersData();
        skyRaceEvent.NotifySomethingHappened();
        if (isDecided && WinningPlace is null && _finishing is not { IsDone: false }) _finishing = Run(FinishWhenOnline());

        IEnumerator FinishWhenOnline()
        {
            while (!IsInternetAvailable || !OtherDevices.MayClose) yield return null;
            _finishing = null;
            FinishEvent();
        }
    }

    void CheckUserRewarded()
    {
        RestoreWinners();
        if (WinningPlace is not { } place) return;
        MarkPrize();
        skyRaceEvent.SendEndOfEvent(win: true);
        if (!IsUserRewarded) prefsManager.SetInt(unpaidKey, place);
    }

    void QueueUnpaidReward()
    {
        if (prefsManager.GetInt(unpaidKey) is not (>= 0 and var place)) return;
        rewardsController.Init();
        if (rewardsController.GetRewardByPlaceIndx(place) is { } reward)
            skyRaceEvent.AddForceIdleScenario(Pay, isOneShot: true, isHighPriority: true, SkyRaceLateRewardPopup.PopupName);

        void Pay(Action done) => Run(PayOnce(done));

        IEnumerator PayOnce(Action done)
        {
            while (!OtherDevices.MayClose) yield return null;
            if (prefsManager.GetInt(unpaidKey) == place)
                Resolver.Need<IPopupManager>().OpenPopup(SkyRaceLateRewardPopup.PopupName, Grant, _ => done());
            else done();
        }

        void Grant(Popup popup)
        {
            popup.ObjectiveInit(reward, true, place);
            if (popup is SkyRaceLateRewardPopup { IsRefused: false }) prefsManager.SetInt(unpaidKey, -1);
        }
    }

    /// <param name="playerPlace">The place from 0.</param>
    public sealed record Winner(string playerName, int playerPlace);
}
