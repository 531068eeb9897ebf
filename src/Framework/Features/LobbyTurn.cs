namespace Spindrift.Framework;

/// <summary>When a step of the lobby's queue comes, first to last: what the player has asked for goes before what the game wants.</summary>
public enum LobbyTurn
{
    /// <summary>Shows nothing, and must be done before a popup can lead into a level.</summary>
    Setup,

    /// <summary>Where the player was heading: back into a mode, or to what a reminder has promised.</summary>
    Return,

    Tutorial,

    /// <summary>Something waits to be claimed.</summary>
    Reward,

    News,

    Offer,

    Ads,

    /// <summary>Favours that the game asks, such as a rating.</summary>
    Last,
}
