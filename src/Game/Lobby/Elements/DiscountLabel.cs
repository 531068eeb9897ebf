namespace Spindrift.Lobby;

/// <summary>Shows a discount in percent, and hides itself when there is none.</summary>
public sealed class DiscountLabel : Component
{
    public Label? discountText;
    public SceneObject[] discountArt = [];

    /// <summary>Builds the coral tag over the upper left corner of its parent, hidden until it has a discount.</summary>
    public SceneObject Tag()
    {
        discountText = Fonts.Number(50, Palette.White).Lifted().Says().Shrinks(28);
        discountArt = [new PlateFace { Tones = Tones.Damage, Radius = 22, Lip = 6 }.In(Box.Fill())];
        var tag = this.In(Box.On(0, 1, 170, 78, x: 64, y: -10), discountArt[0], discountText.In(Box.Fill(10, 0, 10, 6)));
        tag.Angle = 6;
        SetDiscount(0);
        return tag;
    }

    public void SetDiscount(int discountValue)
    {
        var isShown = discountValue > 0 && discountText != null;
        if (isShown) discountText!.Text = Numbers.Percent(discountValue);
        discountText?.Object.ActiveSelf = isShown;
        foreach (var art in discountArt) art.ActiveSelf = isShown;
    }
}
