namespace Spindrift.Framework;

/// <summary>Stands over the rings of the loading screen while a download does not move. It goes by itself, so it has no button.</summary>
static class NoInternetNotice
{
    internal const string Name = "NoInternetPopup";

    internal static SceneObject Build() => new PanelFace().At(130, 580, 820, 520,
        new Icon("wifiOff").At(310, 40, 200, 200),
        Type.Display(84, Palette.White).Lifted().Says().Shrinks(50).At(40, 256, 740, 100).Key("loading_offline_title"),
        Type.BodyLight(38).Tells(align: TextAlign.Centre).Shrinks(26).At(70, 372, 680, 108).Key("network_error")).Named(Name);
}
