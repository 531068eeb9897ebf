namespace Spindrift.Framework;

/// <summary>The order of steps in the lobby's queue: what the player has asked for comes before what the game wants.</summary>
public enum LobbyTurn
{
    /// <summary>Steps that show nothing, but must run before a popup can start a level.</summary>
    Setup,

    /// <summary>Steps that return the player to where they were going: to a mode, or to what a notification announced.</summary>
    Return,

    Tutorial,

    /// <summary>Steps that offer something to collect.</summary>
    Reward,

    News,

    Offer,

    Ads,

    /// <summary>Requests to the player, such as for a rating.</summary>
    Last,
}
