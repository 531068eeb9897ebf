using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Hits pay more cash. Coins jump out of the ring that was hit.</summary>
public sealed class IncomeAbility : Ability
{
    /// <summary>A coin for so many percent of additional cash.</summary>
    const float PercentOfCoin = 20;

    const int MostCoins = 6;

    public required ParticleSystem Coins;

    public override void UpdateParametersValue() => Ball.UpdatePlayerIncomeBonus(Basic(0), Special(0), Special(1));

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is not { } ring) return;
        if (!Ball.IsDuelBot) Count(GameManager.s_incomeCash * Basic(0) / 100);
        var count = Math.Clamp((int)(Basic(0) / PercentOfCoin), 1, MostCoins);
        Coins.Emit(new EmitParams { Position = PointOn(ring, Ball.Position), StartColor = Side }, count);
        Sound();
    }
}
