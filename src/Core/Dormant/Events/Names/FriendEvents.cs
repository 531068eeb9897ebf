namespace Spindrift.Dormant;

/// <summary>Friends, as other players and the server know them.</summary>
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
