using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Shows how much of a currency the player has, and is where it flies to. While it is frozen the counter stands still, then it
/// counts up. All other changes show at once.
/// </summary>
public sealed class CurrencyCounter : Component, IFieldCounter
{
    /// <summary>Code of the currency.</summary>
    public required string m_currency;

    public required Counter m_counter;

    /// <summary>Shows small amounts piece by piece, in place of the number.</summary>
    public IconRow? m_pieces;

    public int m_mostPieces = 11;

    readonly CountUp _count = new();
    IGlobalVariables _variables = null!;
    IRewardTargets? _targets;
    bool _hasWaited;

    /// <summary>How long the pieces of the flight take to arrive, where it has said so.</summary>
    float? _countTime;

    public string Key => m_currency;

    bool InPieces => m_pieces != null && _count.Shown >= 1 && _count.Shown <= m_mostPieces;

    public Vector2 GetTargetPosition(string targetKey)
    {
        if (!InPieces) return m_counter.IconOnScreen;
        var box = m_pieces!.Object.Box!;
        return box.ToScreen(new Vector2(box.Rect.X + m_pieces.CentreOf((int)_count.Shown), box.Rect.Centre.Y));
    }

    public void SetParameters(float newCooldown, float newChangeTimer) => _countTime = newCooldown > 0 ? newChangeTimer : null;

    public void MakeVibration(float power) => Swell.Play(Object, power);

    protected override void Wake()
    {
        (_variables, _targets) = (Resolver.Need<IGlobalVariables>(), Resolver.Find<IRewardTargets>());
        _targets?.Enter(Object, m_currency);
    }

    protected override void Enable()
    {
        _count.Set(_targets?.FrozenAmount(m_currency) ?? _variables.GetCurrency(m_currency));
        Show();
    }

    protected override void Update()
    {
        var before = _count.Shown;
        if (_targets?.FrozenAmount(m_currency) is null) Follow(_variables.GetCurrency(m_currency));
        else _hasWaited = true;
        _count.Step(Time.UnscaledDelta);
        if (_count.Shown != before) Show();
    }

    void Follow(long amount)
    {
        var counts = _hasWaited || _count.IsCounting;
        _hasWaited = false;
        if (amount == _count.Target) return;
        if (!counts) _count.Set(amount);
        else if (_countTime is { } seconds) _count.Start(_count.Shown, amount, seconds);
        else _count.Start(_count.Shown, amount);
    }

    void Show()
    {
        if (m_pieces != null)
        {
            m_pieces.Count = InPieces ? (int)_count.Shown : 0;
            m_pieces.Object.Parent!.ActiveSelf = InPieces;
            m_counter.Object.ActiveSelf = !InPieces;
        }
        if (!InPieces) m_counter.Text = FormatCount.GetFormat((double)_count.Shown);
    }
}
