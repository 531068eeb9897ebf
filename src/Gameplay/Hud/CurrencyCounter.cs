using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Shows the amount of a currency, and is the target of its flying icons. While the amount is frozen the counter stands still, then it
/// counts up. All other changes show at once, unless <see cref="CountTime"/> says otherwise.
/// </summary>
public class CurrencyCounter : Component, IFieldCounter
{
    /// <summary>The code of the currency.</summary>
    public required string m_currency;

    public required Counter m_counter;

    /// <summary>Shows small amounts as a row of icons instead of a number.</summary>
    public IconRow? m_pieces;

    public int m_mostPieces = 11;

    readonly CountUp _count = new();
    IGlobalVariables _variables = null!;
    IRewardTargets? _targets;
    bool _hasWaited;
    long _from;

    /// <summary>Seconds that the icons of the flight take to arrive, if it has announced them.</summary>
    float? _countTime;

    public string Key => m_currency;

    /// <summary>The amount on display, which may lag behind the real one.</summary>
    public long Shown { get; private set; }

    bool InPieces => m_pieces != null && Shown >= 1 && Shown <= m_mostPieces;

    public Vector2 GetTargetPosition(string targetKey)
    {
        if (!InPieces) return m_counter.IconOnScreen;
        var box = m_pieces!.Object.Box!;
        return box.ToScreen(new Vector2(box.Rect.X + m_pieces.CentreOf((int)Shown), box.Rect.Centre.Y));
    }

    public virtual void SetParameters(float newCooldown, float newChangeTimer) => _countTime = newCooldown > 0 ? newChangeTimer : null;

    public void MakeVibration(float power) => Swell.Play(Object, power);

    protected virtual string Write(long amount) => FormatCount.GetFormat((double)amount);

    /// <summary>Seconds for counting a change that came without a flight; null shows it at once.</summary>
    protected virtual float? CountTime(bool isGain) => null;

    /// <summary>The part of a change to show after the given part of it has been counted.</summary>
    protected virtual long Stepped(long counted, long change) => counted;

    protected override void Wake()
    {
        (_variables, _targets) = (Resolver.Need<IGlobalVariables>(), Resolver.Find<IRewardTargets>());
        _targets?.Enter(Object, m_currency);
        this.Follow(Translate).Language();
    }

    protected override void Enable()
    {
        _count.Set(_targets?.FrozenAmount(m_currency) ?? _variables.GetCurrency(m_currency));
        Show(_count.Shown);
    }

    protected override void Update()
    {
        if (_targets?.FrozenAmount(m_currency) is null) Follow(_variables.GetCurrency(m_currency));
        else _hasWaited = true;
        _count.Step(Time.UnscaledDelta);
        var now = _count.IsCounting ? _from + Stepped(_count.Shown - _from, _count.Target - _from) : _count.Shown;
        if (now != Shown) Show(now);
    }

    void Translate() => Show(Shown);

    void Follow(long amount)
    {
        var counts = _hasWaited || _count.IsCounting;
        _hasWaited = false;
        if (amount == _count.Target) return;
        _from = Shown;
        if (((counts ? _countTime : null) ?? CountTime(isGain: amount > Shown)) is { } seconds) _count.Start(Shown, amount, seconds);
        else if (counts) _count.Start(Shown, amount);
        else _count.Set(amount);
    }

    void Show(long amount)
    {
        Shown = amount;
        if (m_pieces != null)
        {
            m_pieces.Count = InPieces ? (int)Shown : 0;
            m_pieces.Object.Parent!.ActiveSelf = InPieces;
            m_counter.Object.ActiveSelf = !InPieces;
        }
        if (!InPieces) m_counter.Text = Write(amount);
    }
}
