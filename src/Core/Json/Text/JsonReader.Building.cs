using System.Runtime.InteropServices;

namespace Spindrift.Core;

/// <summary>What has been read so far: the current value or key, and the members of every open node.</summary>
sealed partial class JsonReader
{
    const int Keys = 512, LongestKey = 40, LargestBuffer = 64 * 1024;

    /// <summary>Keys that have been read, for reuse, since nearly all keys are repeated many times.</summary>
    readonly string?[] _keys = new string?[Keys];

    /// <summary>Members of the open nodes, the outermost node's first.</summary>
    JSONClass.Member[] _members = new JSONClass.Member[256];
    int _count;

    Level[] _levels = new Level[16];
    int _depth;

    // The current token is a part of the text, or is built in the buffer when something in between was left out.
    char[] _buffer = new char[1024];
    int _begin, _length;
    bool _isBuilt, _isQuoted;

    /// <summary>The last key. It stays until the next one, so a value without a key replaces the one before it.</summary>
    string _key = "";

    /// <summary>The outermost node once it is closed. Stray values behind it are still added to it.</summary>
    JSONNode? _closed;

    ReadOnlySpan<char> Token => _isBuilt ? _buffer.AsSpan(0, _length) : _text.AsSpan(_begin, _length);

    bool IsInObject => _depth > 0 ? _levels[_depth - 1].IsObject : _closed is JSONClass;

    void Append(int begin, int length)
    {
        if (length == 0) return;
        if (_length == 0)
        {
            _isBuilt = false;
            _begin = begin;
        }
        else if (_isBuilt || _begin + _length != begin)
        {
            _text.AsSpan(begin, length).CopyTo(Room(length));
        }
        _length += length;
    }

    void Append(char c)
    {
        Room(1)[0] = c;
        _length++;
    }

    /// <summary>Free space in the buffer behind the token, which is moved there if necessary.</summary>
    Span<char> Room(int length)
    {
        if (!_isBuilt || _length + length > _buffer.Length)
        {
            var token = Token;
            if (_length + length > _buffer.Length) _buffer = new char[Math.Max(2 * _buffer.Length, _length + length)];
            token.CopyTo(_buffer);
            _isBuilt = true;
        }
        return _buffer.AsSpan(_length);
    }

    void TakeValue()
    {
        if (_length > 0 || _isQuoted)
        {
            if (!IsInObject || _key != "" && Token is not "null")
                Add(_key, _isBuilt ? new JSONData(Token.ToString()) : new JSONData(_text, _begin, _length));
        }
        _length = 0;
        _isQuoted = false;
    }

    void Open(bool isObject)
    {
        if (_depth == _levels.Length) Array.Resize(ref _levels, 2 * _depth);
        _levels[_depth++] = new Level(_count, _key, isObject);
        _length = 0;
        _isQuoted = false;
    }

    void Close()
    {
        if (_depth == 0) throw new FormatException("JSON Parse: Too many closing brackets");
        TakeValue();
        var node = MakeInnermost();
        var key = _levels[--_depth].Key;
        if (_depth == 0) _closed = node;
        else if (key != "" || !IsInObject) Add(key, node);
    }

    void Add(string key, JSONNode node)
    {
        if (_depth == 0)
        {
            if (_closed is JSONClass) _closed[key] = node;
            else _closed?.Add(node);
            return;
        }
        if (_count == _members.Length) Array.Resize(ref _members, 2 * _count);
        _members[_count++] = new JSONClass.Member(key, node);
    }

    JSONNode MakeInnermost()
    {
        var (begin, _, isObject) = _levels[_depth - 1];
        var members = _members.AsSpan(begin, _count - begin);
        JSONNode node = isObject ? new JSONClass(members) : new JSONArray(members);
        members.Clear();
        _count = begin;
        return node;
    }

    /// <summary>A fast hash of a key.</summary>
    internal static int SignOf(ReadOnlySpan<char> key)
    {
        const ulong spread = 0x9E3779B97F4A7C15;
        var fours = MemoryMarshal.Cast<char, ulong>(key);
        var sign = (ulong)key.Length;
        foreach (var four in fours) sign = (sign ^ four) * spread;
        foreach (var one in key[(4 * fours.Length)..]) sign = (sign ^ one) * spread;
        return (int)(sign >> 33);
    }

    string KeyOf(ReadOnlySpan<char> token)
    {
        if (token.IsEmpty) return "";
        if (token.Length > LongestKey) return token.ToString();
        ref var known = ref _keys[SignOf(token) % Keys];
        if (known is null || !token.SequenceEqual(known)) known = token.ToString();
        return known;
    }

    /// <summary>Releases everything that was read. Returns false when the buffers have grown too large to be kept.</summary>
    bool Forget()
    {
        _text = "";
        _members.AsSpan(0, _count).Clear();
        _closed = null;
        _key = "";
        _count = _depth = _begin = _length = 0;
        _isQuoted = _isBuilt = false;
        return _members.Length <= LargestBuffer && _levels.Length <= LargestBuffer && _buffer.Length <= LargestBuffer;
    }

    /// <summary>An open node: the index of its first member, and its key in the node around it.</summary>
    readonly record struct Level(int Begin, string Key, bool IsObject);
}
