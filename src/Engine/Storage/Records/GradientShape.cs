/*
 * Converts gradients to and from JSON by way of the private Keys object, which a RecordShape
 * writes and reads. The field names there are the names in the JSON, so renaming one changes the
 * format. Writing copies the gradient's keys into such an object; reading builds a new gradient
 * from it.
 */
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>
/// Writes a gradient as its keys: <c>{ "mode": 0, "colors": [{ "color": …, "time": 0 }], "alphas": [{ "alpha": 1, "time": 0 }] }</c>.
/// </summary>
sealed class GradientShape : Shape
{
    readonly RecordShape _keys = new(typeof(Keys));

    internal override void Write(Utf8JsonWriter json, object? value, bool isItem)
    {
        // Null, or a value of another type, is written as a newly made gradient.
        var gradient = value as Gradient ?? new Gradient();
        _keys.Write(json, new Keys
        {
            mode = gradient.Mode,
            colors = [.. gradient.ColorKeys.Select(static key => new Tint { color = key.Color, time = key.Time })],
            alphas = [.. gradient.AlphaKeys.Select(static key => new Cover { alpha = key.Alpha, time = key.Time })],
        }, isItem);
    }

    internal override object? Read(ref Utf8JsonReader json, object? before)
    {
        if (_keys.Read(ref json, null) is not Keys keys) return null;
        var gradient = new Gradient { Mode = keys.mode };
        // Keys beyond Gradient.MostKeys are cut off the end before SetKeys sees them.
        gradient.SetKeys(
            [.. keys.colors.Take(Gradient.MostKeys).Select(static key => new ColorKey(key.color, key.time))],
            [.. keys.alphas.Take(Gradient.MostKeys).Select(static key => new AlphaKey(key.alpha, key.time))]);
        return gradient;
    }

    sealed class Keys
    {
        public GradientMode mode;
        public Tint[] colors = [];
        public Cover[] alphas = [];
    }

    sealed class Tint
    {
        public Color color;
        public float time;
    }

    sealed class Cover
    {
        public float alpha, time;
    }
}
