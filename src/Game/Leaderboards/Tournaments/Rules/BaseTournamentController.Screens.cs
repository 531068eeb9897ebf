/*
 * Opens a tournament's popups, tracks what the lobby has yet to show and moves the tournament on
 * when an introduction or conversation ends. The popups go through OpenTournamentPopup, which also
 * calls the callbacks when no popup is configured, so the lobby's queue is not left waiting.
 * OnSceneLoaded compares the player's place before and after a level and sets ShowLeaderboard,
 * which the queue reads. The names of the screens can be replaced by the server's document.
 */
namespace Spindrift.Leaderboards;

/// <summary>What the lobby and the popups show of a tournament. Each popup that it opens receives the controller.</summary>
public partial class BaseTournamentController
{
    /// <summary>
    /// Null or empty means that this tournament has no such screen, and opening it only calls the
    /// callbacks.
    /// </summary>
    public string? introductionPopup, qualifyPopup, tournamentMainPopup, leaderBoardPopup, countingResultsPopup, targetInfoPopup,
        leagueUpdatePopup, previewPopup;
    public string rewardPopup = "", leagueInfoPopup = "TournamentLeagueInfo";
    public string? firstStartConvName, nextStartConvName, finishConvName;

    /// <summary>Whether the lobby should open the standings by itself.</summary>
    public bool ShowLeaderboard { get; set; }

    public bool PlaceChangeAnimShown { get; set; }

    /// <summary>The player's place when the last level began.</summary>
    public int MyPrevPlace { get; set; }

    /// <summary>Points that the lobby icon has yet to animate.</summary>
    public virtual int ScoresToShowInLobbyIconAnim { get; set; }

    public virtual int TargetScores => 0;

    public string ProgressText => IsQualifying || TargetScores == 0 ? "" : $"{ShownScores} / {TargetScores}";

    /// <summary>
    /// Leaves out the points that the icon has yet to animate, so text and progress don't run ahead
    /// of it: with 120 points, 20 of them waiting, and a target of 200, the text is "100 / 200".
    /// </summary>
    int ShownScores => PlayersScores - ScoresToShowInLobbyIconAnim;

    public float GetProgressInPercent()
    {
        // Once signed up and past the qualification the bar is full. Before that it is the share
        // of the qualifying target, so 100 shown points of 400 give 25. The value isn't capped at
        // 100, and a target of 0 gives 0 instead of a division by zero.
        if (!IsQualifying && Stage != 0) return 100;
        return Settings.GetTargetScores((int)States.QUALIFYING) is not 0 and var target ? 100f * ShownScores / target : 0;
    }

    /// <param name="closed">Called once, even if there is no such popup.</param>
    public void OpenTournamentPopup(string? name, Action? opened = null, Action? closed = null)
    {
        if (string.IsNullOrEmpty(name))
        {
            opened?.Invoke();
            closed?.Invoke();
            return;
        }
        Resolver.Need<IPopupManager>().OpenPopup(name, Opened, _ => closed?.Invoke());

        void Opened(Popup popup)
        {
            // The popup gets its controller before the caller is told that it is open.
            popup.ObjectiveInit(this);
            opened?.Invoke();
        }
    }

    public void OpenPreviewPopup() => OpenTournamentPopup(previewPopup);

    public void OpenQualifyPopup(Action? opened = null, Action? closed = null) => OpenTournamentPopup(qualifyPopup, opened, closed);

    public void OpenCountingResultsPopup() => OpenTournamentPopup(countingResultsPopup);

    public void OpenTournamentMainPopup() => OpenTournamentPopup(tournamentMainPopup);

    public virtual void OpenRewardPopup(Action? opened = null, Action? closed = null) => OpenTournamentPopup(rewardPopup, opened, closed);

    public void OpenLeagueUpdatePopup(Action? opened = null, Action? closed = null) =>
        OpenTournamentPopup(leagueUpdatePopup, opened, closed);

    public virtual void OpenTargetInfoPopup() => OpenTournamentPopup(targetInfoPopup);

    /// <summary>Opens the standings, which exist only for players who have signed up.</summary>
    public void OpenLeaderboardPopup(Action? opened = null, Action? closed = null)
    {
        if (Stage == 0)
        {
            closed?.Invoke();
            return;
        }
        // Cleared before opening, so the queue's step isn't due again for the same change of
        // place.
        ShowLeaderboard = false;
        OpenTournamentPopup(leaderBoardPopup, opened, closed);
    }

    public virtual void OpenIntroduction(Action? callback)
    {
        // Kept in a variable so that the parts before and after the callback act on the same
        // answer, even if NextState or the callback changes it.
        var isInTime = SignUpForTournamentIsPossible;
        if (isInTime)
        {
            NeedToShowStartConversation = true;
            NextState();
        }
        callback?.Invoke();
        // Too late to sign up: the tournament ends, but only after the caller's step has been
        // finished.
        if (!isInTime) StopTournament();
    }

    /// <summary>Shows the opening conversation. This base class has none and only calls back.</summary>
    public virtual void ShowStartConv(Action? finished)
    {
        // FirstStart chooses which of the two names counts, and is used up only when a
        // conversation is due. Without a name there is nothing to show, so the request is dropped
        // before the callback and the state is left as it is.
        var isDue = NeedToShowStartConversation && !string.IsNullOrEmpty(FirstStart ? firstStartConvName : nextStartConvName);
        if (isDue) FirstStart = false;
        else NeedToShowStartConversation = false;
        finished?.Invoke();
        if (!isDue) return;
        // When a conversation is due the flag stays set during the callback and is cleared only
        // here. The introduction then gives way to the next state.
        NeedToShowStartConversation = false;
        if (IsIntroduction) NextState();
    }

    /// <summary>Shows the closing conversation. This base class has none and only calls back.</summary>
    public virtual void ShowFinishConv(Action? finished)
    {
        // Without a conversation the flag is already off when the callback runs; with one it is
        // still on then. After the call it is off in both cases.
        if (string.IsNullOrEmpty(finishConvName)) NeedToShowFinishConversation = false;
        finished?.Invoke();
        NeedToShowFinishConversation = false;
    }

    /// <summary>
    /// A previous place of 0 means that none is known. With a rewardRubicon of 10, going from 12 to
    /// 9 opens the standings, and so does falling from 3 to 7, but falling from 9 to 12 doesn't,
    /// because 12 is beyond the limit.
    /// </summary>
    public virtual void CheckLeaderboardProgress() =>
        ShowLeaderboard = IsMain && MyPrevPlace != 0 && MyPlace != MyPrevPlace && MyPlace <= rewardRubicon;

    protected virtual void OnSceneLoaded()
    {
        // The place is noted on entering a level and compared on the return to the lobby, so the
        // difference covers what happened in between.
        if (_sceneLoader.ActiveSceneType == SceneType.InGame) MyPrevPlace = MyPlace;
        if (_sceneLoader.ActiveSceneType != SceneType.Lobby) return;
        CheckLeaderboardProgress();
        PlaceChangeAnimShown = false;
    }

    void OverwriteScreenNames(JSONNode document)
    {
        // The keys are the names of the fields, so renaming a field also changes what is read from
        // the server. A name for which the document gives null keeps its present value.
        introductionPopup = document.TextAt(nameof(introductionPopup)) ?? introductionPopup;
        qualifyPopup = document.TextAt(nameof(qualifyPopup)) ?? qualifyPopup;
        tournamentMainPopup = document.TextAt(nameof(tournamentMainPopup)) ?? tournamentMainPopup;
        leaderBoardPopup = document.TextAt(nameof(leaderBoardPopup)) ?? leaderBoardPopup;
        countingResultsPopup = document.TextAt(nameof(countingResultsPopup)) ?? countingResultsPopup;
        targetInfoPopup = document.TextAt(nameof(targetInfoPopup)) ?? targetInfoPopup;
        leagueUpdatePopup = document.TextAt(nameof(leagueUpdatePopup)) ?? leagueUpdatePopup;
        previewPopup = document.TextAt(nameof(previewPopup)) ?? previewPopup;
        rewardPopup = document.TextAt(nameof(rewardPopup)) ?? rewardPopup;
        leagueInfoPopup = document.TextAt(nameof(leagueInfoPopup)) ?? leagueInfoPopup;
        firstStartConvName = document.TextAt(nameof(firstStartConvName)) ?? firstStartConvName;
        nextStartConvName = document.TextAt(nameof(nextStartConvName)) ?? nextStartConvName;
        finishConvName = document.TextAt(nameof(finishConvName)) ?? finishConvName;
    }
}
