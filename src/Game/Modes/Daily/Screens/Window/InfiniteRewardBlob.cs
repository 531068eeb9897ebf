using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>The bubble that lists what comes with a chest. A window has only one, which moves to whatever was pressed.</summary>
public sealed class InfiniteRewardBlob : HintBubble
{
    public InfiniteRewardBlob() => AutoHideSeconds = 2;

    public static void Show(SceneObject anchor, IReadOnlyList<InfiniteTicketReward> tickets)
    {
        if (tickets.Count == 0 || Find.First<InfiniteRewardBlob>() is not { } blob) return;
        var box = anchor.Box!;
        blob.Object.ActiveSelf = false;     // so that a bubble visible elsewhere appears anew
        (blob.Object.Box!.SizeDelta, blob.Object.WorldPosition) = (box.Size, new Vector3(box.ToScreen(box.Rect.Centre), 0));
        blob.Object.ActiveSelf = true;
        blob.Show(DailyArt.Line(tickets));
    }
}
