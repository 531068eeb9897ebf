namespace Spindrift.Shop;

/// <summary>Shows an amount in labels. Localized texts on its object can use it as a value too.</summary>
public class PlinthUIResourceView : ResourceView, ILocalizeValuesProvider
{
    public IText? countText, _countText, priceText;

    /// <summary>Digits in a group: 3 gives "1 234 567". 0 for no groups.</summary>
    public int spaceFor;

    public object[] Get() => [ResourceCount];

    protected override void UpdateLabelView(string text)
    {
        text = Grouped(text);
        countText?.Text = text;
        _countText?.Text = text;
        priceText?.Text = text;
    }

    /// <summary>Groups the digits. It starts at the last one, so that words around the number stay intact.</summary>
    string Grouped(string text)
    {
        if (spaceFor <= 0) return text;
        for (int i = text.Length - 1, digits = 0; i > 0; i--)
        {
            digits = char.IsAsciiDigit(text[i]) ? digits + 1 : 0;
            if (digits > 0 && digits % spaceFor == 0 && char.IsAsciiDigit(text[i - 1])) text = text.Insert(i, " ");
        }
        return text;
    }
}
