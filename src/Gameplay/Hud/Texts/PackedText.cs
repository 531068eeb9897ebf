using System.Numerics;

namespace Spindrift.Gameplay;

/// <summary>
/// A text of up to 23 characters in eight numbers. Each number holds three cells of <see cref="SymbolsTextureData"/> as six
/// decimal digits, column and row in turn, so a float keeps it exactly; the last two digits of all are the length.
/// </summary>
readonly record struct PackedText(Vector4 First, Vector4 Second)
{
    internal const int Longest = 23;

    internal int Length => (int)Second.W % 100;

    internal static PackedText Pack(string text, SymbolsTextureData symbols)
    {
        var length = Math.Min(text.Length, Longest);
        Vector4 first = default, second = default;
        for (var number = 0; number < 8; number++)
        {
            var packed = 0;
            for (var i = number * 3; i < number * 3 + 3; i++)
            {
                var cell = i < length ? symbols.GetTextureCoordinates(text[i]) : i == Longest ? new Vector2(0, length) : default;
                packed = packed * 100 + (int)cell.X * 10 + (int)cell.Y;
            }
            if (number < 4) first[number] = packed;
            else second[number - 4] = packed;
        }
        return new PackedText(first, second);
    }

    /// <summary>The column and the row of a character in <see cref="SymbolsTextureData"/>.</summary>
    internal (int Column, int Row) this[int character]
    {
        get
        {
            var number = character / 3;
            var packed = (int)(number < 4 ? First[number] : Second[number - 4]);
            var cell = (character % 3) switch { 0 => packed / 10000, 1 => packed / 100 % 100, _ => packed % 100 };
            return (cell / 10, cell % 10);
        }
    }
}
