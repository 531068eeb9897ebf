using System.Text;

namespace Spindrift.Core;

/// <summary>The members of a large object as UTF-8, kept between saves, so that only changed ones are written again.</summary>
public sealed class JsonPieces<TKey> where TKey : notnull
{
    readonly Dictionary<TKey, byte[]> _pieces = [];

    /// <summary>Must be called when a member has changed or was removed.</summary>
    public void Forget(TKey key) => _pieces.Remove(key);

    /// <summary>Joins the members to an object that <see cref="StrictJson.ReadObject"/> can read.</summary>
    public byte[] Join(IEnumerable<TKey> keys, Func<TKey, JSONNode> member)
    {
        var pieces = keys.Select(key => _pieces.TryGetValue(key, out var known) ? known : _pieces[key] = Write(key, member(key))).ToList();
        var whole = GC.AllocateUninitializedArray<byte>(1 + Math.Max(1, pieces.Sum(static piece => piece.Length)));
        var end = 1;
        foreach (var piece in pieces)
        {
            piece.CopyTo(whole, end);
            end += piece.Length;
        }
        (whole[0], whole[^1]) = ((byte)'{', (byte)'}');     // in place of the last comma
        return whole;
    }

    static byte[] Write(TKey key, JSONNode member) =>
        Encoding.UTF8.GetBytes($"{StrictJson.Write(new JSONClass { [$"{key}"] = member }).AsSpan()[1..^1]},");
}
