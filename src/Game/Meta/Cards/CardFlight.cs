using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Lets a card that was taken fly to its slot in the HUD, over everything that closes or opens meanwhile.</summary>
static class CardFlight
{
    const float Seconds = 0.5f, SizeAtEnd = 0.14f;

    /// <summary>Canvas units that it first swings upwards.</summary>
    const float Swing = 260;

    /// <summary>Nothing flies without a slot.</summary>
    internal static bool Begin(SceneObject face, OfferCard offer)
    {
        if (ControlButtonController.Instance?.m_gameSkinViewController?.SlotOf(offer) is not { } slot) return false;
        var card = face.Copy();
        var box = card.Box!;
        box.AnchorMin = box.AnchorMax = new Vector2(0.5f);
        box.SizeDelta = face.Box!.Size;
        var layer = new SceneObject("CardFlight", Box.Fill()) { new Canvas { Order = 40 }, card };
        Game.Current.Root.Add(layer);
        Vector3 start = face.WorldPosition, end = slot.Object.WorldPosition, up = new(0, Swing * Screen.Scale, 0);
        card.MoveAlong(CurvedPath.Bezier(start, start + up, Vector3.Lerp(start, end, 0.6f) + up, end), Seconds, inWorld: true)
            .Ease(Ease.SineInOut).Unscaled();
        card.ScaleTo(SizeAtEnd, Seconds).Ease(Ease.QuadIn).Unscaled().Then(() =>
        {
            layer.Destroy();
            if (Life.Alive(slot)) slot.Object.PopIn();
        });
        return true;
    }
}
