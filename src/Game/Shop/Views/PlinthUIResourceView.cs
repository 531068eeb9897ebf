namespace Spindrift.Shop;

/// <summary>Writes its amount into labels. Texts on its object may fill their gap with it too.</summary>
public class PlinthUIResourceView : ResourceView, ILocalizeValuesProvider
{
    public IText? countText, _countText, priceText;

    /// <summary>Digits to a group: with 3 it reads "1 234 567". 0 for none.</summary>
    public int spaceFor;

    public object[] Get() => [ResourceCount];

    protected override void UpdateLabelView(string text)
    {
        text = Grouped(text);
        countText?.Text = text;
        _countText?.Text = text;
        priceText?.Text = text;
    }

    /// <summary>From the last digit backwards, so that words around the number stay whole.</summary>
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

public sealed class FactorResourceView : PlinthUIResourceView
{
    public float factor = 1;

    protected override double GetResourceAmount() => base.GetResourceAmount() * factor;
}
