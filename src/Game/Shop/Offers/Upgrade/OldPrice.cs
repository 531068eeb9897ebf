using System.Globalization;

namespace Spindrift.Shop;

/// <summary>Shows the crossed-out price from before a discount, rounded to end in nines like store prices.</summary>
public sealed class OldPrice : Component
{
    public required IText priceText;
    public IText? discountText;

    /// <summary>The discount as a fraction of the old price.</summary>
    public float discount = 0.9f;

    readonly Label _oldPriceText = Fonts.Number(56, Palette.White).Says();

    /// <summary>
    /// Works out the old price and keeps the text around the number. Null if there is no number, or for a discount of 100 %.
    /// </summary>
    public static string? Make(string price, float discount)
    {
        var first = price.AsSpan().IndexOfAnyInRange('0', '9');
        if (first < 0 || discount >= 1) return null;
        var run = string.Concat(price.Skip(first).TakeWhile(static c => char.IsAsciiDigit(c) || char.IsWhiteSpace(c) || ".,'".Contains(c)));
        var number = run[..(run.AsSpan().LastIndexOfAnyInRange('0', '9') + 1)];
        var sign = number.AsSpan().LastIndexOfAny('.', ',');
        var decimals = sign >= 0 && number.Length - sign <= 3 ? number.Length - sign - 1 : 0;
        if (!long.TryParse(string.Concat(number.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out var digits)) return null;
        var unit = decimals switch { 0 => 1, 1 => 0.1m, _ => 0.01m };
        var old = digits * unit / (1 - (decimal)discount);
        var text = (decimals > 0 ? Math.Ceiling(old) - unit : Math.Round(old)).ToString($"F{decimals}", CultureInfo.InvariantCulture);
        return price[..first] + (decimals > 0 ? text.Replace('.', number[sign]) : text) + price[(first + number.Length)..];
    }

    protected override void Wake()
    {
        Object.Add(OfferArt.Crossed(_oldPriceText, Palette.Saffron));
        discountText?.Text = Numbers.Percent(MathF.Round(discount * 100));
        this.Follow(Show).Value(() => priceText.Text);
    }

    void Show()
    {
        _oldPriceText.Text = Make(priceText.Text, discount) ?? "";
        _oldPriceText.Object.ActiveSelf = _oldPriceText.Text != "";
    }
}
