using System.Globalization;
using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Shows an integer in the world with a picture for each digit, centred on its object.</summary>
public sealed class SpriteCounter : Component
{
    /// <summary>A sprite whose colour the digits copy, so that animating it tints them.</summary>
    public SpriteRenderer? animatableSprite;

    /// <summary>Pictures of the digits 0 to 9.</summary>
    public Sprite[] digitsSprites = [], digitOutineSprites = [];

    public float digitSpacing;
    public int startCount, sortingOrder;
    public SortingLayer sortingLayerName;
    public bool isOutline;

    readonly List<SpriteRenderer> _digits = [], _outlines = [];
    int? _count;

    /// <summary>The number shown, at least 0.</summary>
    public int Count
    {
        get => _count ?? 0;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegative(value);
            if (_count == value) return;
            _count = value;
            Redraw(value.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>Colour of the digits. Outlines keep theirs.</summary>
    public Color color
    {
        get;
        set
        {
            if (field != value) Paint(field = value);
        }
    } = Color.White;

    /// <summary>Shows <see cref="startCount"/>, unless a number has already been set.</summary>
    public void Init() => Count = _count ?? startCount;

    protected override void Update()
    {
        if (animatableSprite.Live() is { } model && _digits.Count > 0 && _digits[0].Color != model.Color) Paint(model.Color);
    }

    void Paint(Color paint)
    {
        foreach (var digit in _digits) digit.Color = paint;
    }

    void Redraw(string number)
    {
        var widths = number.Select(digit => digitsSprites[digit - '0']).Select(static s => s.Size.X / s.PixelsPerUnit).ToArray();
        var first = -(widths.Sum() + digitSpacing * (widths.Length - 1) - widths[0] / 2 - widths[^1] / 2) / 2;
        Show(_digits, digitsSprites, sortingOrder);
        if (isOutline) Show(_outlines, digitOutineSprites, sortingOrder - 1);

        void Show(List<SpriteRenderer> places, Sprite[] sprites, int order)
        {
            while (places.Count < number.Length)
            {
                places.Add(new SpriteRenderer { Sorting = sortingLayerName, Order = order, Color = color });
                Object.Add(new SceneObject("digit") { places[^1] });
            }
            var x = first;
            foreach (var (i, place) in places.Index())
            {
                place.Sprite = i < number.Length ? sprites[number[i] - '0'] : null;
                if (i >= number.Length) continue;
                place.Object.Position = new Vector3(x, 0, place.Object.Position.Z);
                x += widths[i] + digitSpacing;
            }
        }
    }
}
