/*
 * Fills two labels that exist before the layout, so the texts can be set first. Parameters from
 * ObjectiveInit go through Setup, which also decides whether the title is shown.
 */
namespace Spindrift.Framework;

/// <summary>Shows a message, with an optional title.</summary>
public class MessagePopup : PlinthUIPopup
{
    readonly Label _titleText = Panels.Title(), _messageText = Fonts.BodyLight(47).Tells(align: TextAlign.Centre);

    /// <summary>Expects the message and the title, as texts rather than keys.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        // Null or an empty array changes nothing. A value that is not a string counts as null, and
        // a missing second one means no title.
        if (objects is [var message, ..]) Setup(message as string, objects.ElementAtOrDefault(1) as string);
    }

    public void Setup(string? message, string? title = null)
    {
        _messageText.Text = message ?? "";
        _titleText.Text = title ?? "";
        // Hides an empty title.
        _titleText.Object.ActiveSelf = _titleText.Text != "";
    }

    protected override SceneObject Layout() => Panels.Of(new Insets(50, 44, 50, 58), spacing: 14,
        _titleText.In(Box.Across(116)),
        new Column { Padding = new Insets(0, 28, 0, 56) }.In(Box.Across(), _messageText.In(Box.Across())),
        new PushButton { Tones = Tones.Second, TextSize = 52, Clicked = onCloseButton }.In(Box.Of(440, 136)).Key("ok"));
}
