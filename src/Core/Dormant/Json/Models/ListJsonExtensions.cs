using Spindrift.Core;

namespace Spindrift.Dormant;

public static class ListJsonExtensions
{
    public static JSONArray ToJson<T>(this List<T> list) where T : notnull
    {
        var array = new JSONArray();
        foreach (var item in list) array.Add(item is IFormattable f ? f.ToString(null, JSONNode.culture) : item.ToString());
        return array;
    }

    /// <summary>Replaces the items of the list.</summary>
    public static void FromJson(this List<int> list, JSONArray json)
    {
        list.Clear();
        foreach (var item in json) list.Add(item.AsInt);
    }

    /// <summary>Replaces the items of the list. Items that are not plain values are added as JSON.</summary>
    public static void FromJson(this List<string> list, JSONArray json)
    {
        list.Clear();
        foreach (var item in json) list.Add(item is JSONData ? item.Value : item.ToString());
    }
}
