using Spindrift.Ads;
using Spindrift.Level;

namespace Spindrift.AdOffers;

/// <summary>
/// Decides whether an interstitial may be shown on the way into a level or out of it, and shows it while the scene changes.
/// </summary>
public class InterstitialAdsSceneTransitionInvoker : Component
{
    const string Me = nameof(InterstitialAdsSceneTransitionInvoker), NotToLobby = Me + " !CanInvokeToLobby: ";

    public required AdsAvailabilityValidator toInGameValidator, toLobbyValidator;

    /// <summary>Whether an interstitial may be shown either way. Not for every frame: like the next two properties, it logs.</summary>
    public bool CanShowInterstitial => CanInvokeToLobby || CanInvokeToInGame;

    public bool CanInvokeToInGame => (HasLevelForInGame || HasSessions) && HasAttempts && Policy.ToInGameMode != InterstitialShowMode.None
        && Policy.IsInterstitialAvailable && toInGameValidator.Status == AdValidationResult.Valid;

    public bool CanInvokeToLobby
    {
        get
        {
            var (mode, isAvailable) = (Policy.ToLobbyMode, Policy.IsInterstitialAvailable);
            var isValid = toLobbyValidator.Status == AdValidationResult.Valid;
            if (mode == InterstitialShowMode.None || !isAvailable) return Refuse($"{NotToLobby}not available {mode} {isAvailable}");
            if (UserLevel < Policy.MinLvlForInGame) return Refuse($"{NotToLobby}level {UserLevel} {Policy.MinLvlForInGame}");
            if (mode == InterstitialShowMode.EvenWin) return isValid && WinsSinceBreak() >= 2;
            if (mode != InterstitialShowMode.Default) return Refuse($"{NotToLobby}mode {mode}");
            if (isValid) return true;
            Refuse(NotToLobby + "validator");
            toLobbyValidator.DebugLogValidation();
            return false;
        }
    }

    public bool ToLobbyBeforeWin => Policy.ToLobbyBeforeWin;

    static InterstitialAdsManager Policy => Resolver.Need<InterstitialAdsManager>();

    static int UserLevel => AdAudience.Levels.GetUserLevel();

    static bool HasLevelForInGame => UserLevel >= Policy.MinLvlForSTransition;

    static bool HasSessions => AdAudience.Profile.SessionModels.Count >= Policy.MinSessionsCount;

    static bool HasAttempts => AdAudience.Profile.LevelsInCurrentSession >= Policy.ToInGameSkipAttempts;

    /// <summary>Joins the scene loader and sets up the validators. Call it once the player's data is loaded.</summary>
    public IEnumerator Init()
    {
        var loader = Resolver.Find<IGameSceneLoader>();
        loader?.AddLoadingAsyncAction(TryShowInterstitial);
        loader?.AddGoBackAction(TryShowInterstitialOnIngameExit);
        yield return toInGameValidator.Init();
        yield return toLobbyValidator.Init();
    }

    public IEnumerator TryShowInterstitial()
    {
        if (!CheckTransition()) yield break;
        DebugConsole.Log(Me + "::ShowInterstitial");
        var isInLobby = Resolver.Need<SceneLoaderManager>().ActiveSceneType == SceneType.Lobby;
        yield return TryShow(isInLobby ? InterstitialType.Default : InterstitialType.ToLobby);
    }

    public IEnumerator TryShowInterstitialOnIngameExit() => TryShow(InterstitialType.ToLobby);

    public IEnumerator TryShow(InterstitialType intType)
    {
        toLobbyValidator.Validate();
        toInGameValidator.Validate();
        var mayShow = intType switch
        {
            InterstitialType.Default =>
                CanInvokeToInGame || Refuse($"{Me} !CanInvokeToInGame: {HasLevelForInGame} {HasSessions} {HasAttempts}"),
            InterstitialType.ToLobby =>
                !ToLobbyBeforeWin && (CanInvokeToLobby || Refuse($"{NotToLobby}{UserLevel >= Policy.MinLvlForInGame}")),
            _ => true,
        };
        if (mayShow) yield return ShowInterstitialAsync(intType);
    }

    /// <summary>Shows an interstitial. Ends when the manager has answered, or at once when none may be shown.</summary>
    public IEnumerator ShowInterstitialAsync(InterstitialType type)
    {
        var awaiting = true;
        var show = Policy.TryShowInterstitial(type, () => DebugConsole.Log($"{Me} callback received, awaiting = {awaiting = false}"));
        yield return show;
        awaiting &= show.Result;
        DebugConsole.Log($"{Me} tried show, awaiting = {awaiting}");
        while (awaiting) yield return null;
    }

    /// <summary>Whether an interstitial may be shown while a scene loads.</summary>
    protected virtual bool CheckTransition() => true;

    protected override void Wake()
    {
        foreach (var validator in new[] { toInGameValidator, toLobbyValidator })
            if (validator.Object is null) Object.Add(new SceneObject(validator.Location) { validator });
    }

    static bool Refuse(string why)
    {
        DebugConsole.Log(why);
        return false;
    }

    /// <summary>Wins since the last interstitial on the way to the lobby, or since the session began.</summary>
    static int WinsSinceBreak()
    {
        var (profile, start) = (AdAudience.Profile, AdAudience.Profile.CurrentSession.StartTime);
        var breaks = new AdQuery { Location = Policy.GetLocation(InterstitialType.ToLobby), Since = start };
        breaks.Count(profile.AdvertisementModels, out var last);
        return profile.LevelModels.Count(run => run.IsWin && run.EndTime >= (last?.ShowTime ?? start));
    }
}
