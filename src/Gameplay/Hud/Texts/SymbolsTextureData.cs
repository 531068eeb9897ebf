using System.Numerics;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// The characters of floating texts, numbered as cells of a square with 10 columns and 10 rows. The first ones are in the top row, 9.
/// </summary>
public sealed class SymbolsTextureData
{
    const int Side = 10;

    /// <summary>The face of the font sheet with which the characters are drawn.</summary>
    public string texture = Spindrift.Kit.Fonts.NumberFace;

    public char[] chars = [.. "0123456789KMGTPEZYRQABCDFHIJLNOSUVWX.,-+%:!?/×"];

    Dictionary<char, Vector2>? charsDict;

    /// <summary>The column and the row of a character, in either case; (0, 0), which is empty, for one that is missing.</summary>
    public Vector2 GetTextureCoordinates(char c)
    {
        if (charsDict is null) Initialize();
        return charsDict!.GetValueOrDefault(char.ToLowerInvariant(c));
    }

    /// <summary>Numbers the characters again after a change.</summary>
    public void Initialize()
    {
        charsDict = [];
        for (var i = 0; i < chars.Length; i++)
            charsDict.TryAdd(char.ToLowerInvariant(chars[i]), new Vector2(i % Side, Side - 1 - i / Side));
    }

    /// <summary>The character of a cell, or a space for an empty one.</summary>
    internal char CharacterAt(int column, int row)
    {
        var i = (Side - 1 - row) * Side + column;
        return i < chars.Length ? chars[i] : ' ';
    }
}
