/*
 * Gives fixed answers for a platform without this sign-in: support and login are false, and both
 * login methods do no more than log. AppleId reads the stored id from the preferences, and nothing
 * here writes it.
 */
namespace Spindrift.Framework;

/// <summary>Sign-in with an Apple ID. It is not available on this platform, where only the stored id remains.</summary>
public static class AppleIDProvider
{
    public enum UserDetectionStatus
    {
        LikelyReal = 0,
        Unknown = 1,
        Unsupported = 2,
    }

    public enum UserCredentialState
    {
        Revoked = 0,
        Authorized = 1,
        NotFound = 2,
    }

    public readonly record struct UserInfo(
        string userId, string email, string displayName, string idToken, string error, UserDetectionStatus userDetectionStatus);

    public readonly record struct CallbackArgs(UserCredentialState credentialState, UserInfo userInfo, string error);

    public const string APPLE_ID_KEY = "apple_id";

    /// <summary>Never raised on this platform.</summary>
    public static event Action<bool>? OnLogin
    {
        // Handlers are discarded, so subscribing keeps no reference to the subscriber.
        add { }
        remove { }
    }

    public static bool IsSupportedPlatform => false;

    public static bool IsLogin => false;

    /// <summary>
    /// Falls back to an empty text when nothing is stored, which TryRelogin relies on to stay
    /// silent.
    /// </summary>
    public static string AppleId => Preferences.GetText(APPLE_ID_KEY, "");

    public static void Login() => LoginInternal();

    public static void TryRelogin() => GetCredentialStateInternal(AppleId);

    static void LoginInternal() => DebugConsole.Log("This platform has no sign-in with an Apple ID");

    static void GetCredentialStateInternal(string userID)
    {
        // Logs only if there is a stored id that would need renewing.
        if (userID != "") DebugConsole.Log("This platform cannot renew the sign-in of the stored Apple ID");
    }
}
