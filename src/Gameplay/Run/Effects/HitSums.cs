using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Adds up the damage in a tight ring, where the ball hits so often that single numbers would cover it. Four times a second the sum appears
/// above the ring.
/// </summary>
public sealed class HitSums : Component
{
    const float Pause = 0.25f, AboveRing = 60f / 70;

    /// <summary>The distance of each side's sum from the middle, in a duel.</summary>
    const float Aside = 0.9f;

    sealed class Shared
    {
        public HitSums? Instance;
    }

    /// <summary>The sums of the player and of the rival.</summary>
    readonly Sum[] _sums = new Sum[2];

    float _radius, _wait;

    public static HitSums? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Formats a damage number. Small ones have a decimal, or the first upgrades could not be seen in them.</summary>
    internal static string Format(double damage) => FormatCount.GetFormat(damage < 10 ? Math.Round(damage, 1) : Math.Floor(damage));

    public void Add(float damage, bool isCritical, float ringRadius, PlayerController? attacker)
    {
        ref var sum = ref _sums[attacker is { IsDuelBot: true } ? 1 : 0];
        sum = new Sum(sum.Damage + damage, sum.IsCritical || isCritical, attacker?.DuelSideColor);
        _radius = ringRadius;
    }

    public void Clear() => Array.Clear(_sums);

    protected override void Wake() => Game.Shared<Shared>().Instance = this;

    protected override void LateUpdate()
    {
        if (_wait > 0) _wait -= Time.Delta;
        if (_wait > 0 || (_sums[0].Damage <= 0 && _sums[1].Damage <= 0)) return;
        _wait = Pause;
        Guarded.On(RunHud.Texts, this, static (texts, sums) => sums.Show(texts));
        Clear();
    }

    void Show(IFloatingTexts texts)
    {
        texts.Clear();
        for (var i = 0; i < _sums.Length; i++)
        {
            var sum = _sums[i];
            if (sum.Damage <= 0) continue;
            var at = new Vector3(sum.Side is null ? 0 : i == 0 ? -Aside : Aside, _radius + AboveRing, 0);
            texts.Stand(at, Format(sum.Damage), DuelSideTint.DamageTextColor(sum.Side, sum.IsCritical), sum.IsCritical);
        }
    }

    readonly record struct Sum(double Damage, bool IsCritical, Color? Side);
}
