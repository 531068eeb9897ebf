using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>The bubble shared by a screen's rewards: a short text or a chest's contents, and optionally a button.</summary>
public class RewardBubble : Component
{
    const float Width = 640, Margin = 24, Gap = 16;

    readonly BubbleFace _face = new() { Radius = 34, TakesTouches = true };
    readonly Label blobText = new() { Style = Fonts.Body(38, Palette.Ink), Wraps = true };
    readonly PushButton previewButton = new() { Tones = Tones.Neutral, TextSize = 36 };
    readonly SceneObject _goods = new Row { Spacing = 10 }.In(Box.Fit());

    AbstractResourceView[] _chips = [];

    /// <summary>The cell at which the bubble points; null while it is hidden.</summary>
    public SceneObject? Target { get; private set; }

    /// <summary>Shows the bubble at a cell, or hides it if it is already there.</summary>
    public void Toggle(SceneObject cell, string text, ProductModel? contents, string blobButtonText, Action? buttonShowCallback)
    {
        var wasThere = Target == cell;
        Hide();
        if (wasThere) return;

        (Target, Object.ActiveSelf, Object.SiblingIndex) = (cell, true, int.MaxValue);
        (blobText.Text, blobText.Object.ActiveSelf, _goods.ActiveSelf) = (text, text != "", contents != null);
        _chips = [.. ResourceViews.Chips().BuildProductRewardView(contents, _goods)];
        _goods.Scale = new(Math.Min(1, (Width - 40) / Math.Max(1, _goods.Box!.Size.X)));
        (previewButton.Text, previewButton.Object.ActiveSelf) = (blobButtonText, buttonShowCallback != null);
        previewButton.Clicked = Hide + buttonShowCallback;
        PointAt(cell);
        Object.PopIn();
    }

    public void Hide()
    {
        if (Target is null) return;
        foreach (var chip in _chips)
        {
            chip.Object.ActiveSelf = false;     // it must not count for the width of the next contents
            chip.Object.Destroy();
        }
        (Target, _chips, Object.ActiveSelf) = (null, [], false);
    }

    internal SceneObject Build()
    {
        var box = Box.On(0, 1, Width, 0);
        box.FitsHeight = true;
        var bubble = this.In(box, blobText.In(Box.Across()), _goods, previewButton.In(Box.Of(300, 84)).Named("More"))
            .With(_face).With(new Column { Spacing = 18, Padding = new Insets(30, 26, 30, 32) });
        bubble.ActiveSelf = false;
        return bubble;
    }

    /// <summary>Places the bubble above the cell, or below it if the screen's head would cut it off.</summary>
    void PointAt(SceneObject cell)
    {
        var (box, there, list) = (Object.Box!, cell.Box!.OnScreen, Object.Parent!.Box!.OnScreen);
        var middle = (there.Centre.X - list.X) / Screen.Scale;
        var room = (Object.Parent.Parent!.Box!.OnScreen.Top - there.Top) / Screen.Scale;

        _face.IsBelow = room < box.Size.Y + Gap + Margin;
        _face.HangAt(middle, Width, Margin, Screen.CanvasWidth - Margin);
        box.Place = new(middle, ((_face.IsBelow ? there.Y : there.Top) - list.Top) / Screen.Scale + (_face.IsBelow ? -Gap : Gap));
    }
}
