namespace Spindrift.Core;

/// <summary>
/// Knows whether the law requires the player's consent, shows the form for it, and stores the answer in the preferences in the
/// format of <see cref="Tcf"/>. Callbacks come on the main thread, with null if all went well; perhaps at once, perhaps never.
/// </summary>
public interface IConsentPlatform
{
    ConsentStatus Status { get; }

    bool IsFormAvailable { get; }

    /// <summary>Updates the <see cref="Status"/>.</summary>
    void Update(Action<ConsentError?> done);

    void LoadForm(Action<ConsentError?> done);

    void ShowForm(Action<ConsentError?> dismissed);

    /// <summary>Forgets that the player was ever asked.</summary>
    void Reset();
}

public enum ConsentStatus
{
    Unknown,
    NotRequired,
    Required,
    Obtained,
}

public sealed record ConsentError(int ErrorCode, string Message);
