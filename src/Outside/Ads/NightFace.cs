using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>A violet background that covers the whole screen and takes all touches.</summary>
sealed class NightFace : Drawable
{
    static readonly Paint s_night = new(Color.Hex("#241E57"), Palette.Abyss1);

    public NightFace() => TakesTouches = true;

    protected override void Draw(Painter painter) => painter.Fill(Object.Box!.Rect, s_night);
}
