/*
 * Builds a row from an image, a word and a switch, and ties the switch to the item shown.
 */
namespace Spindrift.Framework;

/// <summary>One row of a <see cref="ChooseManyPopup"/>.</summary>
public sealed class ChooseView : Component, IRow<ChooseDataItem>
{
    public required Toggle toggle;
    public required Label text;
    public required Image image;

    internal static SceneObject Build(float height)
    {
        var (toggle, word, image) = (new Switch(), Panels.Word(), new Image { KeepsAspect = true });
        return Panels.SwitchLine(height, image, word, toggle)
            .With(new ChooseView { toggle = toggle, text = word.Get<Label>()!, image = image });
    }

    void IRow<ChooseDataItem>.Show(ChooseDataItem item)
    {
        // Set quietly and before Changed is replaced, since the old handler would write to the
        // item shown earlier.
        toggle.SetQuietly(item.value);
        toggle.Changed = isOn => item.value = isOn;
        text.Text = item.text;
        image.Sprite = item.sprite;
        // Without a sprite the image is turned off.
        image.Enabled = item.sprite != null;
    }
}
