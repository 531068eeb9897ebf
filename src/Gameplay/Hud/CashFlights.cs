using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Lets the cash that the ball earns fly to its counter from time to time, with about one note for each hit.</summary>
public sealed class CashFlights : Component
{
    /// <summary>Seconds between two flights. Cash earned in between flies together.</summary>
    const float Pause = 1;

    const float Flight = 0.6f, Step = 0.05f;
    const int MostNotes = 5, MostFromTightRing = 2;

    /// <summary>The direction from the middle of the rings to the counter.</summary>
    static readonly Vector3 s_toCounter = new(-0.6f, 0.8f, 0);

    double _next;
    long _earned;

    protected override void Enable()
    {
        if (Resolver.Find<IGlobalVariables>() is { } variables) variables.OnCurrencyAddAction += Earned;
    }

    protected override void Disable()
    {
        if (Resolver.Find<IGlobalVariables>() is { } variables) variables.OnCurrencyAddAction -= Earned;
    }

    void Earned(string key, long before, long now)
    {
        if (key != Currency.Cash || Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current is not { BallInPlay: { } ball } level) return;
        _earned += now - before;
        if (_earned <= 0 || Time.Now < _next) return;
        var isTight = level.Rings.IsTight(out var radius);
        var notes = (int)Math.Clamp(_earned / MathF.Max(1, GameManager.SIncomeCash), 1, isTight ? MostFromTightRing : MostNotes);
        (_next, _earned) = (Time.Now + Pause, 0);
        var start = isTight ? s_toCounter * radius : ball.Position;
        Guarded.On(Resolver.Find<IVFXSystem>(), (start, notes), static (effects, earned) =>
        {
            var from = effects.ConvertCoordinatesWorldToScreenPoint(earned.start);
            effects.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, Currency.Cash, from, earned.notes, Flight, Step);
        });
    }
}
