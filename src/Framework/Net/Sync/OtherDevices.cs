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
    /// Seconds to wait for an answer before <see cref="MayClose"/> allows closing without one, and for which an answer counts as recent.
    /// </summary>
    public const float Patience = 5, Freshness = 30;

    /// <summary>Seconds without input after which the player counts as away.</summary>
    public const float Absence = 60;

    sealed class Shared
    {
        public Action? Heard;
    }

    static readonly Key[] s_keys = Enum.GetValues<Key>();

    double _asked = Time.Real, _heard = double.NegativeInfinity, _touched = Time.Real, _waitsSince = double.PositiveInfinity;
    Vector2 _pointer;

    /// <summary>Frames until a return is handled, since the time spent away is added only after the first one.</summary>
    int _returning;

    /// <summary>Raised when a fetch has ended, successfully or not.</summary>
    public static event Action Heard
    {
        add => Game.Shared<Shared>().Heard += value;
        remove => Game.Shared<Shared>().Heard -= value;
    }

    /// <summary>
    /// Whether a day, week or season may be closed, which pays out its rewards. While connected, this requires a recent fetch and a player
    /// who is present; otherwise every running game would pay them. If false, ask again later or after <see cref="Heard"/>.
    /// </summary>
    public static bool MayClose => Resolver.Find<OtherDevices>() is not { } watch || watch.IsClosingDue();

    bool IsAway => Time.Real - _touched > Absence;

    protected override void Wake() => player.ModificationsFromServerSynced += Hear;

    protected override void Focused(bool focused) => ComeOrGo(focused);

    protected override void Paused(bool paused) => ComeOrGo(!paused);

    protected override void Update()
    {
        var isReturn = _returning > 0 && --_returning == 0;
        if (isReturn || Game.HasFocus && IsTouched())
        {
            isReturn |= IsAway;
            (_touched, _pointer) = (Time.Real, Input.Pointer);
            if (!isReturn) return;
            _heard = double.NegativeInfinity;
            Ask();
        }
        else if (Time.Real - _asked >= Interval)
        {
            Ask();
        }
    }

    bool IsTouched() => Input.Pointer != _pointer || Input.Touches.Count > 0 || Input.Wheel != 0 || Input.Typed.Length > 0
        || Array.Exists(s_keys, Input.WasPressed);

    void ComeOrGo(bool isBack)
    {
        _returning = isBack ? 2 : 0;
        if (!isBack) Resolver.Find<IModificationsSyncController>()?.SendNow();
    }

    void Ask()
    {
        if (session.CurrentSessionState != SessionState.Opened || player is not { IsLoaded: true, IsServerSyncInProgress: false }) return;
        _asked = Time.Real;
        player.DoModificationsSyncFromServer(fullReload: false);
    }

    void Hear(bool isAnswered)
    {
        (_heard, _waitsSince) = (Time.Real, double.PositiveInfinity);
        Events.Tell(Game.Shared<Shared>().Heard);
    }

    bool IsClosingDue()
    {
        if (session.CurrentSessionState != SessionState.Opened) return true;
        if (IsAway || _returning > 0) return false;
        if (Time.Real - _heard < Freshness) return true;
        Ask();
        _waitsSince = Math.Min(_waitsSince, Time.Real);
        return Time.Real - _waitsSince > Patience;
    }
}
