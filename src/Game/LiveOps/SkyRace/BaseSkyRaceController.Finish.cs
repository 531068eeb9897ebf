namespace Spindrift.LiveOps;

/// <summary>The winners, the end of a race, and the player's reward: taken on the board, or else owed until a lobby has paid it.</summary>
public partial class BaseSkyRaceController
{
    /// <summary>So many places win.</summary>
    public const int Winners = 3;

    internal const string eventWinnersPlacesKey = "skyRaceWinnersPlaices", rewardedKey = "skyRaceUserGotReward";

    const string unpaidKey = "skyRaceUnpaidPlace";

    readonly List<Winner> curWinners = [];

    Routine? _finishing;

    /// <summary>With the player's record; null for a race that was not accepted, or ended while the game was closed.</summary>
    public event Action<SkyRacePlayerData?>? RaceFinishedEvent;

    /// <summary>Only while the race is being wound up.</summary>
    public bool IsEventFinished { get; private set; }

    /// <summary>From 0; null unless the player is among the winners.</summary>
    public int? WinningPlace => WinnerNamed(UserName)?.playerPlace;

    static bool IsUserRewarded => prefsManager.GetInt(rewardedKey) != -1;

    public void MarkPrize() => skyRaceEvent.MarkPrizeAsGiven();

    /// <summary>The goods and their mark change within the call, and so land in one save.</summary>
    public bool TakeReward()
    {
        if (WinningPlace is not { } place || IsUserRewarded) return false;
        if (!skyRaceEvent.Pay(rewardsController.GetRewardByPlaceIndx(place))) return false;
        prefsManager.SetInt(rewardedKey, 1);
        return true;
    }

    /// <summary>The board has shown the reward. One that it could not pay stays owed.</summary>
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

    /// <summary>Forgets the race but for a reward that is owed, and leaves its event running.</summary>
    public void FinishEventExternal()
    {
        CheckUserRewarded();
        prefsManager.Set(opponentsProgressDataKey, "");
        prefsManager.Set(eventWinnersPlacesKey, "");
        prefsManager.SetInt(rewardedKey, -1);
        AnimData.Clear();
        opponentsProfiles.Init(prefsManager, GetAmountOfBots());        // a race may end without having run in this launch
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

        // A clock that was set back takes no winner off the finish.
        foreach (var racer in CurPlayersData)
            if (WinnerNamed(racer.PlayerName) != null) racer.SetPlayerScore(MaxLvlsProgress);
    }

    /// <summary>Sorts, and records who has newly arrived.</summary>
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

    /// <summary>The third winner brings all bots to the finish, and ends the race unless the player has a reward to take.</summary>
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

    /// <param name="playerPlace">From 0.</param>
    public sealed record Winner(string playerName, int playerPlace);
}
