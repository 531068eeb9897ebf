/*
 * Holds the string keys of friend events and of their arguments. As constants they are compiled
 * into their callers, which need a rebuild after a change.
 */
namespace Spindrift.Dormant;

/// <summary>Events about friends, for other players and the server.</summary>
public static class FriendEvents
{
    public const string invitedEventName = "friend_invited", requestEventName = "friend_request", acceptEventName = "friend_accept",
        breakEventName = "friend_break";

    public static class Args
    {
        public const string userId = "user_id", inviterId = "inviter_id", senderId = "sender_id", recipientId = "recipient_id",
            friendId = "friend_id";
    }
}
