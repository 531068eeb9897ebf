using System.Numerics;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.PlayerData;

namespace Spindrift.Modes;

/// <summary>Two hints in the player's first duel, which continues meanwhile: one at the balls, then one at the bar.</summary>
public sealed class DuelIntroHints : Component
{
    public const string ShownKey = "duel_hints_shown";
    const float BallsSeconds = 5, DamageSeconds = 10, PauseBetweenSteps = 0.4f;

    /// <summary>The least distance between a hint's anchor and the upgrade buttons.</summary>
    const float RoomForBubble = 200;

    // Taps are ignored at first, since the player constantly taps upgrades and would close the hint unread.
    readonly SimpleMessageBlob m_blob = new() { IsBelow = true, TapLockSeconds = 3 };
    readonly SceneObject m_anchor = new("Anchor", Box.Of(0, 0)), m_bar;

    public DuelIntroHints(SceneObject bar)
    {
        m_bar = bar;
        this.In(Box.Fill(), m_anchor, m_blob.In(Box.Of(0, 0)));
    }

    protected override void Enable()
    {
        DuelCountdown.OnFinished += TryShow;
        DuelLevelManager.OnResolved += Stop;
    }

    protected override void Disable()
    {
        DuelCountdown.OnFinished -= TryShow;
        DuelLevelManager.OnResolved -= Stop;
    }

    void TryShow()
    {
        if (new OneTimeFlag(ShownKey).TrySet()) Run(Explain());
    }

    void Stop(DuelResult result)
    {
        StopRoutines();
        m_blob.Hide();
    }

    IEnumerator Explain()
    {
        yield return null;
        yield return Hint(UnderRing(), "duel_hint_balls", BallsSeconds);
        yield return Wait.RealSeconds(PauseBetweenSteps);
        yield return Hint(TutorialTargets.RectIn(Object, m_bar).Y, "duel_hint_damage", DamageSeconds);
    }

    IEnumerator Hint(float y, string key, float seconds)
    {
        m_anchor.Box!.Place = new Vector2(0, y);
        m_blob.Show(m_anchor, Loc.Get(key), seconds);
        while (m_blob.IsShown) yield return null;
    }

    float UnderRing()
    {
        var ring = DuelHud.PlaceOf(new Vector3(0, -S.DI<DuelLevelManager>()?.CurrentRing?.Scale ?? 0, 0), Object).Y;
        return ControlButtonController.Instance is { } upgrades
            ? MathF.Max(ring, TutorialTargets.RectIn(Object, upgrades.DamageButton.Object).Top + RoomForBubble)
            : ring;
    }
}
