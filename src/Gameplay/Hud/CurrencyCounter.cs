using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Shows how much of a currency the player has. While some of it flies here the counter stands still, then it counts up.
/// </summary>
public sealed class CurrencyCounter : Component, IFieldCounter
{
    /// <summary>Code of the currency.</summary>
    public required string m_currency;

    public required Counter m_counter;

    /// <summary>Shows small amounts piece by piece, in place of the number.</summary>
    public IconRow? m_pieces;

    public int m_mostPieces = 11;

    IGlobalVariables _variables = null!;
    double _shown = -1, _countsFrom, _countsUntil;
    float _pulse, _sincePulse;

    public string Key => m_currency;

    bool InPieces => m_pieces != null && _shown >= 1 && (int)_shown <= m_mostPieces;

    public Vector2 GetTargetPosition(string targetKey)
    {
        if (!InPieces) return m_counter.IconOnScreen;
        var box = m_pieces!.Object.Box!;
        return box.ToScreen(new Vector2(box.Rect.X + m_pieces.CentreOf((int)_shown), box.Rect.Centre.Y));
    }

    public void SetParameters(float newCooldown, float newChangeTimer)
    {
        if (m_currency == Currency.Cash) return;        // it is spent while more of it comes
        _countsFrom = Time.UnscaledNow + newCooldown;
        _countsUntil = _countsFrom + newChangeTimer;
    }

    public void MakeVibration(float power) => (_pulse, _sincePulse) = (power, 0);

    protected override void Wake() => _variables = Resolver.Need<IGlobalVariables>();

    protected override void Enable() => Show(_variables.GetCurrency(m_currency));

    protected override void Update()
    {
        if (_pulse > 0) Swell();
        var amount = _variables.GetCurrency(m_currency);
        if (_shown == amount || Time.UnscaledNow < _countsFrom) return;
        var left = _countsUntil - Time.UnscaledNow;
        Show(left > Time.UnscaledDelta ? _shown + (amount - _shown) * (Time.UnscaledDelta / left) : amount);
    }

    void Swell()
    {
        _sincePulse += Time.UnscaledDelta;
        var size = Motion.Pulse(_sincePulse, _pulse);
        Object.Scale = new Vector3(size, size, 1);
        if (_sincePulse >= Motion.PulseTime) _pulse = 0;
    }

    void Show(double amount)
    {
        var isNew = Math.Floor(amount) != Math.Floor(_shown);
        _shown = amount;
        if (!isNew) return;
        if (m_pieces != null)
        {
            m_pieces.Count = InPieces ? (int)amount : 0;
            m_pieces.Object.Parent!.ActiveSelf = InPieces;
            m_counter.Object.ActiveSelf = !InPieces;
        }
        if (!InPieces) m_counter.Text = FormatCount.GetFormat(Math.Floor(amount));
    }
}
