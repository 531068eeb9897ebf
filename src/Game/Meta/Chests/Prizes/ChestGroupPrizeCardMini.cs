using System.Globalization;
using System.Numerics;

namespace Spindrift.Meta;

/// <summary>A prize as a small tile with picture and number. It shows a new number when the large card of the prize arrives.</summary>
public sealed class ChestGroupPrizeCardMini : Component
{
    public const float Width = 108, Height = 130;

    const float FlatHeight = 58, Arrival = 0.25f;

    readonly Icon m_icon = new();
    readonly Label m_textCount = Fonts.Number(38).Says().Shrinks();
    readonly CanvasGroup m_canvasGroup = new() { Alpha = 0 };

    public int Count { get; private set; }

    /// <summary>The centre of the tile in pixels.</summary>
    public Vector2 Position => Object.Box!.OnScreen.Centre;

    public Vector2 IconPosition => m_icon.Object.Box!.OnScreen.Centre;

    /// <summary>Creates the tile's object in the middle of its parent or cell.</summary>
    public SceneObject Tile() => this.In(Box.Of(Width, Height));

    public void DrawView(PrizeInformation prize)
    {
        Count = prize.count;
        m_icon.Name = prize.cardIcon?.Name ?? "";
        m_canvasGroup.Alpha = 0;
        UpdateCardAnimation(0);
    }

    /// <summary>Adds more of the same prize.</summary>
    public void UpdateView(PrizeInformation prize, float delay = 0)
    {
        Count += prize.count;
        UpdateCardAnimation(delay);
    }

    /// <summary>Leaves the lower half of its place to another tile: the number then stands beside the picture.</summary>
    public void Flatten()
    {
        Object.Box!.Place += new Vector2(0, (Height - FlatHeight) / 2);
        Object.Box.SizeDelta = new Vector2(Width, FlatHeight);
        m_icon.Object.In(4, 8, 42, 42);
        m_textCount.Object.In(48, 7, 56, 44);
        Swell.Play(Object);
    }

    protected override void Wake()
    {
        Object.Add(m_canvasGroup);
        Object.Add(new GroundFace());
        Object.Add([m_icon.In(Box.On(0.5f, 1, 70, 70, y: -46)), m_textCount.In(Box.On(0.5f, 0, Width - 12, 44, y: 27))]);
    }

    void UpdateCardAnimation(float delay) => Object.Later(delay + Arrival, () =>
    {
        m_textCount.Text = Count.ToString(CultureInfo.InvariantCulture);
        if (m_canvasGroup.Alpha < 1) m_canvasGroup.Fade(visible: true, 1 / 12f);
        Swell.Play(Object, power: 1.6f);
    }).Unscaled();

    sealed class GroundFace : Drawable
    {
        protected override void Draw(Painter painter)
        {
            painter.Round(Object.Box!.Rect, 24, Palette.Foam.Fade(0.1f));
            painter.Frame(Object.Box.Rect, 24, 3, Palette.Foam.Fade(0.18f));
        }
    }
}
