namespace Spindrift.Meta;

/// <summary>Shows a base parameter in a card's window: its value and, if the card can be levelled up, the next one.</summary>
sealed class CardInfoFigure
{
    readonly Label _name = Fonts.Body(38, Palette.Foam).Says(align: TextAlign.Left).Shrinks(),
        _now = Fonts.Number(52, Palette.SaffronHi).Says(align: TextAlign.Right).Shrinks(),
        _next = Fonts.Number(52, Palette.Gain).Says(align: TextAlign.Left).Shrinks();

    readonly Icon _arrow = new(Icons.Next);

    internal CardInfoFigure() => Object = new SceneObject("Figure", Box.Across(72))
    {
        _name.At(34, 0, 356, 72), _now.At(0, 0, 180, 72), _arrow.At(589, 19, 34, 34), _next.At(636, 0, 170, 72),
    };

    internal SceneObject Object { get; }

    internal void Show(CardStanding card, int index)
    {
        var parameter = card.Config.Param(isBase: true, index);
        Object.ActiveSelf = parameter.initialValue != 0;
        _name.Text = card.Config.ParamName(isBase: true, index);
        _now.Text = CardFigures.Text(parameter, card.Level);
        _next.Text = CardFigures.Text(parameter, card.Level + 1);
        _arrow.Object.ActiveSelf = _next.Object.ActiveSelf = card.CanUpgrade;
        _now.Object.In(card.CanUpgrade ? 396 : 614, 0, 180, 72);
    }

    /// <summary>Plays an animation after the value has grown.</summary>
    internal void Celebrate()
    {
        if (!Object.Active) return;
        Swell.Play(_now.Object, power: 1.5f);
        _now.Object.Count(0, 1, 1.2f, faded => _now.Color = Color.Mix(Palette.Gain, Palette.SaffronHi, faded)).Unscaled();
    }
}
