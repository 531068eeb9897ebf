namespace Spindrift.Ads;

/// <summary>The occasion of an interstitial. <see cref="Default"/> is the way into a level.</summary>
public enum InterstitialType
{
    Default = 0,
    InGame = 1,
    ToLobby = 2,

    /// <summary>Keeps no pause.</summary>
    Forced = 3,
}

public enum InterstitialShowMode
{
    Default = 0,
    None = 1,

    /// <summary>After every second win.</summary>
    EvenWin = 2,
}

public enum InterstitialAskBeforeShowMode
{
    None = 0,
    FirstInSession = 1,
    Always = 2,
}
