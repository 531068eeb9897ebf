using System.Numerics;
using Spindrift.Leaderboards;

namespace Spindrift.LiveOps;

/// <summary>
/// The ground of the board: one pillar for each place, from the last on the left to the first, and the finish line, which moves left past
/// all who have arrived. Places count from 0, and are fractions during an animation.
/// </summary>
public sealed class SkyRaceTrack(int places)
{
    public const float Width = 1000, Height = 1130;

    const float FirstEdge = 910, LineWidth = 56, Gap = 70, Summit = 1000, ChestSize = 124;

    /// <summary>
    /// Heights by place; the last value counts for all further places. A balloon without a point flies just above its pillar and chest.
    /// </summary>
    static readonly float[] s_pillars = [262, 240, 216, 194], s_starts = [540, 515, 490, 410];

    static readonly Paint[] s_paints =
    [
        new(Color.Hex("#B5620F"), Color.Hex("#6E3407")), new(Color.Hex("#326B7C"), Color.Hex("#1A4452")),
        new(Color.Hex("#7E3C19"), Color.Hex("#4C2210")), new(Palette.Abyss4, Palette.Abyss2),
    ];

    readonly float xPosViewsDif = 890f / Math.Max(5, places);
    readonly List<SceneObject> _pillars = [];

    SceneObject finishLine = null!;

    /// <summary>The chests, one for each winning place.</summary>
    public List<SkyRaceRewardBlobController> Chests { get; } = [];

    /// <summary>How many racers are beyond the finish line.</summary>
    public float Arrived
    {
        get;
        set
        {
            field = value;
            finishLine.Box!.Place = new(FirstEdge + Gap / 2 - xPosViewsDif * value, finishLine.Box.Place.Y);
            for (var place = 0; place < _pillars.Count; place++) _pillars[place].Box!.Place = new(MiddleOf(place), 0);
        }
    }

    /// <summary>The position of a balloon, from the lower left corner.</summary>
    /// <param name="share">The share of the way to the target.</param>
    public Vector2 PointOf(float place, float share) => new(MiddleOf(place), float.Lerp(Along(s_starts, place), Summit, share));

    /// <summary>The top of the objects standing on a place.</summary>
    public static float GroundOf(float place) => Along(s_starts, place) - 170;

    internal SceneObject Build(RewardBubble bubble)
    {
        var flag = new Icon(Icons.Race).In(Box.On(0.5f, 1, 112, 112, -28, 46));
        flag.Scale = new(-1, 1, 1);
        finishLine = new FinishFace().In(Box.On(0, 0, LineWidth, 1010, y: 495), flag);
        for (var place = 0; place < places; place++) _pillars.Add(Pillar(place, bubble));
        Arrived = 0;
        return SkyRaceArt.Sky(Box.Fill(), [finishLine, .. Enumerable.Reverse(_pillars)]);
    }

    static float Along(float[] values, float place)
    {
        var at = Math.Clamp(place, 0, values.Length - 1);
        return float.Lerp(values[(int)at], values[(int)MathF.Ceiling(at)], at % 1);
    }

    float MiddleOf(float place) => FirstEdge - xPosViewsDif * (place + 0.5f) + Gap * Math.Clamp(Arrived - place, 0, 1);

    SceneObject Pillar(int place, RewardBubble bubble)
    {
        var (height, wins) = (Along(s_pillars, place), place < BaseSkyRaceController.Winners);
        var color = wins ? Places.ColorOf(place + 1) : Palette.Mist;
        var pillar = new SceneObject("Place", Box.On(0, 0, 0, 0))
        {
            new PillarFace(color, s_paints[Math.Min(place, s_paints.Length - 1)])
                .In(Box.On(0.5f, 0.5f, xPosViewsDif - 12, height, y: height / 2),
                    Fonts.Number(96, color).Lifted().Says($"{place + 1}").In(Box.Fill(top: 20))),
        };
        if (!wins) return pillar;

        Chests.Add(new SkyRaceRewardBlobController(bubble));
        pillar.Add(SkyRaceArt.Chest(place).In(Box.On(0.5f, 0.5f, ChestSize, ChestSize, y: height + 32)).Named("Chest").With(Chests[^1]));
        return pillar;
    }

    sealed class PillarFace(Color edge, Paint paint) : Drawable
    {
        protected override void Draw(Painter painter)
        {
            var (area, corners) = (Object.Box!.Rect, Corners.Top(28));
            painter.Round(area.Grown(5), corners.Grown(5), Palette.Abyss0);
            painter.Round(area, corners, edge);
            painter.Round(area with { Height = area.Height - 4 }, corners, paint);
        }
    }

    sealed class FinishFace : Drawable
    {
        protected override void Draw(Painter painter)
        {
            var (area, side) = (Object.Box!.Rect, LineWidth / 2);
            painter.Round(area.Grown(5), 12, Palette.Abyss0);
            painter.Fill(area, Palette.Ink);
            for (var row = 1; row * side <= area.Height; row++)
                painter.Fill(new Rect(area.X + (row + 1) % 2 * side, area.Top - row * side, side, side), Palette.Lamp);
        }
    }
}
