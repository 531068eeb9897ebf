/*
 * Sends currency icons off from the ball's place on the screen and checks in the drawn vertices,
 * frame by frame, that none of them covers its centre.
 */
using System.Numerics;
using Spindrift.App;
using Spindrift.Level;

namespace Spindrift.Tests;

public class BallInSightTests
{
    [Fact]
    public void Notes_fly_from_the_ball_without_covering_it()
    {
        using var game = TestGame.Start(new Devices { Sheet = GalleryTests.Sheet });
        new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad();
        game.UntilBallFlies();
        var effects = Resolver.Need<IVFXSystem>();
        // Measured once for all frames, which holds only because time is stopped below.
        var ball = effects.ConvertCoordinatesWorldToScreenPoint(LevelManager.Instance!.m_player.Position);
        var note = GalleryTests.Sheet.Find(CurrencyIcons.Of(Currency.Cash))!.Uv;
        Time.Scale = 0;         // as in a tight ring, the ball gets nowhere
        effects.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, Currency.Cash, ball, count: 5, flight: 0.6f, step: 0.05f);

        var painter = new Painter();
        var most = 0;
        for (var frame = 0; frame < 50; frame++)
        {
            game.Step();
            game.Game.View.Fill(painter);
            var drawn = painter.Vertices.ToArray();
            // An icon is found by the texture corner of its first vertex; the vertex two further
            // on is the opposite corner, so the two span its area.
            var notes = Enumerable.Range(0, drawn.Length - 3).Where(i => drawn[i].Texture == new Vector2(note.X, note.Top))
                .Select(i => Rect.Around([drawn[i].Place, drawn[i + 2].Place])).ToArray();
            Assert.DoesNotContain(notes, area => area.Contains(ball));
            most = Math.Max(most, notes.Length);
        }
        // Without a lower bound the test would also pass if no icon had been found.
        Assert.InRange(most, 3, 20);
    }
}
