namespace Spindrift.LiveOps;

/// <summary>Keeps a counter out of sight unless a reward is on its way to it or is being counted.</summary>
sealed class DropsIn(CurrencyCounter counter) : Component
{
    /// <summary>Seconds for which the new amount can be read.</summary>
    const float Stays = 1;

    readonly CanvasGroup _group = new() { Alpha = 0, BlocksTouches = false };
    readonly IGlobalVariables _purse = Resolver.Need<IGlobalVariables>();
    float _left;

    protected override void Wake() => Object.Add(_group);

    protected override void Enable() => (_left, _group.Alpha) = (0, 0);

    protected override void LateUpdate()
    {
        var isDue = counter.Shown != _purse.GetCurrency(counter.Key);
        if (isDue && _group.Alpha <= 0) Object.PopIn();
        _left = isDue ? Stays : MathF.Max(0, _left - Time.UnscaledDelta);
        var (alpha, step) = (_left > 0 ? 1 : 0, Time.UnscaledDelta / Motion.FadeTime);
        if (_group.Alpha != alpha) _group.Alpha = Math.Clamp(alpha, _group.Alpha - step, _group.Alpha + step);
    }
}
