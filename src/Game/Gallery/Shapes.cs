using Spindrift.Engine;

namespace Spindrift.Gallery;

/// <summary>Every shape of the painter.</summary>
static class Shapes
{
    internal static SceneObject Build() => new("Shapes", Box.Fill()) { new Canvas(), new Sample() };

    sealed class Sample : Drawable
    {
        protected override void Draw(Painter painter)
        {
            var area = Object.Box!.Rect;
            painter.Fill(area, Ink.Pack(Color.Hex("#155264")), Ink.Pack(Color.Hex("#030F16")));
            painter.Fill(new Rect(area.X + 80, area.Top - 280, 300, 200), Ink.Pack(Color.Hex("#FFDC7A")), Ink.Pack(Color.Hex("#F58A14")));
        }
    }
}
