/*
 * Checks picture helpers by working out the expected pixels, orders, scales and alpha apart from
 * the code under test. A test puts components into a scene object, calls them, and advances frames
 * where the result needs time. xUnit builds a new instance for each case, so each has its own
 * game, which Dispose ends.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class PictureTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(9)]
    public void A_blurred_pixel_is_the_mean_of_those_above_it_and_to_its_right(int size)
    {
        const int Width = 5, Height = 4;
        var pixels = new byte[4 * Width * Height];
        new Random(size).NextBytes(pixels);
        var blurred = UITools.BlurTexture(new Texture(Width, Height, pixels), size).Pixels;
        for (var i = 0; i < pixels.Length; i++)
        {
            var (row, column) = Math.DivRem(i / 4, Width);
            // The window holds rows row - size + 1 to row and columns column to column + size - 1,
            // cut off at the edges. With size 3, row 0 and column 4 it holds pixel 4 alone, so the
            // mean divides by 1 and not by 9.
            var square = Enumerable.Range(0, Width * Height)
                .Where(p => p / Width <= row && p / Width > row - size && p % Width >= column && p % Width < column + size);
            // Each channel is averaged by itself through i % 4, and 0.51 lets a half be rounded
            // either way.
            Assert.Equal(square.Average(p => pixels[4 * p + i % 4]), blurred[i], 0.51);
        }
    }

    [Fact]
    public void A_background_is_processed_once_and_goes_when_the_next_one_comes()
    {
        var processed = 0;
        var ui = new ImmortalUI { material = _ => new Texture(1, 1, [(byte)++processed, 0, 0, 9]) };
        _game.Add(new SceneObject { ui });
        Assert.Null(D.I<ImmortalUI>()!.Background);
        var photograph = new Texture(1, 1, new byte[4]);
        var first = ui.SetBackGround(photograph).SetBackGround(photograph).Background!;
        // The material gave alpha 9, so 255 means the background is made opaque. The 1 shows that
        // the same photograph was not processed again.
        Assert.Equal([1, 0, 0, 255], first.Texture!.Pixels);
        ui.SetBackGround(new Texture(1, 1, new byte[4]));
        _game.Step();
        // The set owns what it processed and destroys it on replacement, while the caller's
        // photograph must survive.
        Assert.Equal((true, false, 2), (first.Texture.IsDestroyed, photograph.IsDestroyed, ui.ModifiedBackground!.Texture!.Pixels[0]));
    }

    [Fact]
    public void A_set_moves_its_renderers_together_and_back()
    {
        SpriteRenderer low = new() { Order = -2 }, high = new() { Order = 3 };
        var line = new LineRenderer { Order = 50 };
        var set = new SpriteRendererSet { _spriteRendereres = [low, null, high], Rendereres = [line] };
        _game.Add(new SceneObject { set, low, high, line });
        set.increaseOrderInLayer(10);
        // The line moves from 50 to 60 but does not count for the maximum, which stays at 3 + 10.
        // The null entry is passed over.
        Assert.Equal((8, 13, 60), (set.calcMinOrderInLayer(), set.calcMaxOrderInLayer(), line.Order));
        set.setDefaultSortingOrders();
        Assert.Equal((-2, 3, 50), (low.Order, high.Order, line.Order));
        Assert.Throws<InvalidOperationException>(() => new SpriteRendererSet().calcMinOrderInLayer());
    }

    [Fact]
    public void Sprites_are_scaled_to_their_size_and_fade_with_their_set()
    {
        var sprite = new SpriteRenderer { Sprite = Sprite.Whole(new Texture(50, 200, new byte[4 * 50 * 200])) };
        var set = new AnimatableSpriteRendererSet { _spriteRendereres = [sprite] };
        _game.Add(new SceneObject(scale: 2) { sprite, set, new SpriteRenderersScaler { renderers = [sprite], sizes = [new(1, 1)] } });
        set.FadeTo(0.25f, 0.1f);
        _game.Play(0.2f);
        // The texture is four times as high as it is wide, so a square size needs four times the
        // scale across.
        Assert.Equal((new Vector2(4, 1), 0.25f), (sprite.Object.Scale.AsVector2(), sprite.Color.A));
    }

    [Theory, InlineData(25, false), InlineData(40, true)]
    public void An_effect_goes_after_the_second_slow_half_minute(int rate, bool stays)
    {
        var effect = _game.Add(new SceneObject { new VFXDisabler() });
        // The first check comes after 59 seconds and the second after 61, in frames of 1/25 or
        // 1/40 second.
        for (var i = 0; i < 59 * rate; i++) _game.Game.Advance(1.0 / rate);
        Assert.True(effect.ActiveSelf);
        for (var i = 0; i < 2 * rate; i++) _game.Game.Advance(1.0 / rate);
        Assert.Equal(stays, effect.ActiveSelf);
    }
}
