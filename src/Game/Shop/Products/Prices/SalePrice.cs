using System.Buffers;
using System.Globalization;

namespace Spindrift.Shop;

/// <summary>Works out the price before a discount from the store's text, in the number format of any country.</summary>
static class SalePrice
{
    const char ArabicSign = '\u066B';

    static readonly SearchValues<char> DecimalSigns = SearchValues.Create(['.', ',', ArabicSign]);

    /// <summary>The label with the old price. Empty without a price or template, or if no old price fits the discount.</summary>
    internal static string Label(string price, float sale, string templateKey)
    {
        if (sale >= 1) Log.Error("Sale should be smaller");
        int first = price.AsSpan().IndexOfAnyInRange('0', '9'), last = price.AsSpan().LastIndexOfAnyInRange('0', '9');
        if (sale >= 1 || first < 0 || string.IsNullOrEmpty(templateKey)) return "";
        var number = price[first..(last + 1)];
        var sign = DecimalSignIn(number);
        var now = (decimal)StringTools.FloatParse(string.Concat(number.Where((c, at) => char.IsAsciiDigit(c) || at == sign)));
        var before = now / (1 - (decimal)sale);
        var currency = first > 0 ? price[..first] : price[(last + 1)..];
        return Loc.Format(templateKey, Write(before), Write(before - now));

        string Write(decimal amount) =>
            amount.ToString("0.##", CultureInfo.InvariantCulture).Replace('.', sign < 0 ? '.' : number[sign]) + currency;
    }

    /// <summary>
    /// Index of the decimal sign, or -1. A sign that occurs twice groups thousands, and so does a single one before three digits, except
    /// after a zero: "Rp 15.000" are fifteen thousand.
    /// </summary>
    static int DecimalSignIn(string number)
    {
        var at = number.AsSpan().LastIndexOfAny(DecimalSigns);
        if (at < 0 || number.IndexOf(number[at]) != at) return -1;
        var isAlone = number.AsSpan().IndexOfAny(DecimalSigns) == at && number[at] != ArabicSign;
        return isAlone && number.Length - at == 4 && number[..at] != "0" ? -1 : at;
    }
}
