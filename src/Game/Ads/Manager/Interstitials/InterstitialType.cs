namespace Spindrift.Ads;

/// <summary>The occasion for an interstitial. <see cref="Default"/> is the way into a level.</summary>
public enum InterstitialType
{
    Default = 0,
    InGame = 1,
    ToLobby = 2,

    /// <summary>Shown without regard to pauses.</summary>
    Forced = 3,
}

public enum InterstitialShowMode
{
    Default = 0,
    None = 1,

    /// <summary>Shown after every second win.</summary>
    EvenWin = 2,
}

public enum InterstitialAskBeforeShowMode
{
    None = 0,
    FirstInSession = 1,
    Always = 2,
}
