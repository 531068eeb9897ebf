namespace Spindrift.Framework;

/// <summary>Tells the player that there is no connection. It is built in, so that it can open before the bundles have loaded.</summary>
public sealed class NoInternetPopup : PlinthUIPopup
{
    readonly Label _message = Fonts.BodyLight(42).Tells(Loc.Get("network_error"), TextAlign.Centre);

    /// <summary>Accepts a text that replaces the usual one.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is [string message, ..]) _message.Text = message;
    }

    protected override SceneObject Layout() => Panels.Of(new Insets(50, 44, 50, 58), spacing: 14,
        new SceneObject("Picture", Box.Across(200)) { new Icon("wifiOff").In(Box.Of(200, 200)) },
        Panels.Title().In(Box.Across(116)).Key("loading_offline_title"),
        new Column { Padding = new Insets(0, 0, 0, 36) }.In(Box.Across(), _message.In(Box.Across())),
        new PushButton { Tones = Tones.Second, TextSize = 52, Clicked = onCloseButton }.In(Box.Of(440, 136)).Key("ok"));
}
