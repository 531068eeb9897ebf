using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Keeps a running game up to date with the player's other devices. It fetches every five minutes and whenever the player returns, and
/// sends at once when they leave.
/// </summary>
public sealed class OtherDevices(IAuthorizationServerApi session, AbstractGEUserDataManager player) : Component
{
    /// <summary>Seconds between two fetches.</summary>
    public const float Interval = 300;

    /// <summary>
    /// Seconds to wait for an answer before <see cref="MayClose"/> allows closing without one. A device that wakes needs some for its line,
    /// and the session <see cref="BaseAuthorizationServerApi.RetrySeconds"/> for its next login.
    /// </summary>
    public const float Patience = BaseAuthorizationServerApi.RetrySeconds + 5;

    /// <summary>Seconds for which an answer counts as recent, from its question on.</summary>
    public const float Freshness = 30;

    /// <summary>Seconds without input after which the player counts as away.</summary>
    public const float Absence = 60;

    /// <summary>Seconds between two fetches while a period waits to be closed.</summary>
    const float Pause = 2;

    sealed class Shared
    {
        public Action? Heard;
    }

    static readonly Key[] s_keys = Enum.GetValues<Key>();

    double _asked = Time.Real, _heard = double.NegativeInfinity, _touched = Time.Real;

    /// <summary>When closing is allowed without an answer; infinite while nothing waits for one.</summary>
    double _patientUntil = double.PositiveInfinity;
    Vector2 _pointer;
    bool _isReturning;

    /// <summary>Raised when the news has come, or when it is no longer waited for.</summary>
    public static event Action Heard
    {
        add => Game.Shared<Shared>().Heard += value;
        remove => Game.Shared<Shared>().Heard -= value;
    }

    /// <summary>
    /// Whether a day, week or season may be closed, which pays out its rewards. This requires a player who is present, and news from the
    /// server unless none comes for a while; otherwise every running game would pay them. If false, ask again later or after
    /// <see cref="Heard"/>.
    /// </summary>
    public static bool MayClose => Resolver.Find<OtherDevices>() is not { } watch || watch.IsClosingDue();

    bool IsAway => Time.Real - _touched > Absence;

    bool IsPresent => !IsAway && !_isReturning;

    bool IsWaiting => _patientUntil < double.PositiveInfinity;

    bool IsFresh => Time.Real - _heard < Freshness;

    protected override void Wake() => player.ModificationsFromServerSynced += Hear;

    protected override void Focused(bool focused) => ComeOrGo(focused);

    protected override void Paused(bool paused) => ComeOrGo(!paused);

    protected override void Update()
    {
        if (Game.HasFocus && IsTouched())
        {
            if (IsAway) Return();
            (_touched, _pointer) = (Time.Real, Input.Pointer);
        }
        var isWaiting = IsWaiting && IsPresent;
        if (Time.Real - _asked >= (isWaiting ? Pause : Interval)) Ask();
        if (!isWaiting) return;
        // While an offer is open, no answer can be applied.
        if (D.I<IServerSyncAllowanceContainer>() is { IsServerSyncAllowed: false }) _patientUntil = Time.Real + Patience;
        else if (Time.Real >= _patientUntil) Know(Time.Real);
    }

    bool IsTouched() => Input.Pointer != _pointer || Input.Touches.Count > 0 || Input.Wheel != 0 || Input.Typed.Length > 0
        || Array.Exists(s_keys, Input.WasPressed);

    void ComeOrGo(bool isBack)
    {
        _isReturning = isBack;
        if (isBack) Run(ReturnSoon());
        else Resolver.Find<IModificationsSyncController>()?.SendNow();
    }

    /// <summary>Waits for the end of the first frame, which adds the time spent away.</summary>
    IEnumerator ReturnSoon()
    {
        yield return Wait.FrameEnd;
        if (_isReturning) Return();
    }

    /// <summary>Asks anew, since whatever was heard or asked before is old news.</summary>
    void Return()
    {
        (_isReturning, _touched, _patientUntil) = (false, Time.Real, Time.Real + Patience);
        _asked = _heard = double.NegativeInfinity;
    }

    void Ask()
    {
        if (session.CurrentSessionState != SessionState.Opened || player is not { IsLoaded: true, IsServerSyncInProgress: false }) return;
        _asked = Time.Real;
        player.DoModificationsSyncFromServer(fullReload: false);
    }

    void Hear(bool isAnswered)
    {
        if (isAnswered) Know(_asked);
    }

    /// <summary>Takes what is known as true at a moment, and tells so if that is recent.</summary>
    void Know(double moment)
    {
        _heard = moment;
        if (!IsFresh) return;
        _patientUntil = double.PositiveInfinity;
        Events.Tell(Game.Shared<Shared>().Heard);
    }

    bool IsClosingDue()
    {
        if (!IsPresent || IsFresh || IsWaiting) return IsPresent && IsFresh;
        _patientUntil = Time.Real + Patience;
        Ask();
        return false;
    }
}
