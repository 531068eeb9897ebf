namespace Spindrift.Dormant;

/// <summary>Finds a small pattern in a larger grid. Grids are indexed [x, y].</summary>
public static class ArrayUtils
{
    /// <summary>A position in a grid. The largest numbers mean that nothing was found.</summary>
    public readonly record struct MapCoordinates(int x, int y)
    {
        internal static readonly MapCoordinates Nowhere = new(int.MaxValue, int.MaxValue);

        public bool isValid => this != Nowhere;
    }

    /// <summary>The first position where the pattern fits: the smallest x, and among those the smallest y.</summary>
    public static MapCoordinates FindSubArray<T>(T[,] arr, T[,] subArr, Func<T, T, bool> comparsionFunc)
    {
        ArgumentNullException.ThrowIfNull(arr);
        ArgumentNullException.ThrowIfNull(subArr);
        return FindSubArray(
            arr, arr.GetLength(0), arr.GetLength(1), subArr, subArr.GetLength(0), subArr.GetLength(1), comparsionFunc);
    }

    /// <summary>The first position where the pattern fits, using only the given number of columns and rows of both grids.</summary>
    public static MapCoordinates FindSubArray<T>(
        T[,] arr, int arrW, int arrH, T[,] subArr, int subArrW, int subArrH, Func<T, T, bool> comparsionFunc)
    {
        ArgumentNullException.ThrowIfNull(arr);
        ArgumentNullException.ThrowIfNull(subArr);
        for (var x = 0; x <= arrW - subArrW; x++)
            for (var y = 0; y <= arrH - subArrH; y++)
                if (CompareArray(arr, subArr, subArrW, subArrH, x, y, comparsionFunc)) return new MapCoordinates(x, y);
        return MapCoordinates.Nowhere;
    }

    public static bool defComparsionFunc<T>(T first, T second) => EqualityComparer<T>.Default.Equals(first, second);

    static bool CompareArray<T>(T[,] arr, T[,] subArr, int subArrW, int subArrH, int xShift, int yShift, Func<T, T, bool> comparsionFunc)
    {
        for (var i = 0; i < subArrW; i++)
            for (var j = 0; j < subArrH; j++)
                if (!comparsionFunc(arr[xShift + i, yShift + j], subArr[i, j])) return false;
        return true;
    }
}
