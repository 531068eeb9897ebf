using System.Text;

namespace Spindrift.Core;

/// <summary>The members of a large object as UTF-8, kept from save to save: only those that have changed are written anew.</summary>
public sealed class JsonPieces<TKey> where TKey : notnull
{
    readonly Dictionary<TKey, byte[]> _pieces = [];

    /// <summary>For a member that has changed or is gone.</summary>
    public void Forget(TKey key) => _pieces.Remove(key);

    /// <summary>An object of these members, which <see cref="StrictJson.ReadObject"/> takes.</summary>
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
