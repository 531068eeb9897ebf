namespace Spindrift.Ads;

/// <summary>Announces an ad break if the document asks for it. The ad follows however the popup is closed.</summary>
public sealed class AdBreakPopup : PlinthUIPopup
{
    protected override SceneObject Layout() => Panels.Of(new Insets(50, 44, 50, 58), spacing: 30,
        Panels.Title().In(Box.Across(116)).Key("ad_break_title"),
        new MedallionFace { Color = Palette.Violet, Width = 14 }.In(Box.Of(260, 260), new Icon(Icons.Ad).In(Box.Of(150, 150))),
        Fonts.BodyLight(47).Tells(align: TextAlign.Centre).In(Box.Across()).Key("ad_break_text"),
        new PushButton { Tones = Tones.Second, TextSize = 52, Clicked = onCloseButton }.In(Box.Of(440, 136)).Key("ok"));
}
