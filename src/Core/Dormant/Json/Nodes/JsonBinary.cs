/*
 * Turns a tree of JSON nodes into bytes and back. Write and Read both walk the tree with a stack
 * of their own instead of recursion, so deep nesting can't exhaust the call stack. Both follow the
 * same order: a member's key if its parent is an object, then the tag, then the value or the
 * member count, then the members. Nothing marks the end of an object or array, so each count must
 * match exactly what follows it.
 */
using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>
/// Nodes as bytes, nested to any depth: a tag, then the value or the number of members and these.
/// As in text, a missing member is left out of an object and is "null" in an array.
/// </summary>
static class JsonBinary
{
    internal static void Write(JSONNode root, BinaryWriter to)
    {
        var left = new Stack<(string? Key, JSONNode Node)>();
        // An empty root leaves no bytes at all, not even a tag, so reading that output back fails
        // at the end of the stream.
        if (HoldsSomething(root)) left.Push((null, root));
        while (left.TryPop(out var next))
        {
            if (next.Key != null) to.Write(next.Key);
            if (next.Node is JSONClass o)
            {
                var before = left.Count;
                var members = o.Members;
                // Pushed backwards so that the first member is popped, and therefore written,
                // first.
                for (var i = members.Length - 1; i >= 0; i--)
                    if (HoldsSomething(members[i].Value)) left.Push((members[i].Key, members[i].Value));
                // The count is the growth of the stack, which leaves out skipped members: with
                // three members and one missing, it is 2.
                Begin(to, JSONBinaryTag.Class, left.Count - before);
            }
            else if (next.Node is JSONArray items)
            {
                // Array items can't be skipped without moving the later ones, so a missing item
                // becomes the text "null" and is read back as a value.
                for (var i = items.Count - 1; i >= 0; i--) left.Push((null, HoldsSomething(items[i]) ? items[i] : new JSONData("null")));
                Begin(to, JSONBinaryTag.Array, items.Count);
            }
            else
            {
                Write((JSONData)next.Node, to);
            }
        }
    }

    internal static JSONNode Read(BinaryReader from)
    {
        var open = new Stack<(JSONNode Node, int Left)>();
        var (root, count) = Begin(from);
        if (count > 0) open.Push((root, count));
        while (open.TryPop(out var outer))
        {
            // The parent goes back below its new child, so the child's members are all read before
            // the parent's next one. With two members left it returns with 1, and after the last
            // it stays off.
            if (outer.Left > 1) open.Push((outer.Node, outer.Left - 1));
            var key = outer.Node is JSONClass ? from.ReadString() : null;
            var (node, size) = Begin(from);
            if (key is null) outer.Node.Add(node);
            else outer.Node[key] = node;
            if (size > 0) open.Push((node, size));
        }
        return root;
    }

    static bool HoldsSomething(JSONNode? node) => node is JSONClass or JSONArray or JSONData;

    static void Begin(BinaryWriter to, JSONBinaryTag tag, int count)
    {
        to.Write((byte)tag);
        to.Write(count);
    }

    /// <summary>Reads a value, or the beginning of an object or array and the number of its members.</summary>
    static (JSONNode Node, int Count) Begin(BinaryReader from)
    {
        var tag = (JSONBinaryTag)from.ReadByte();
        switch (tag)
        {
            case JSONBinaryTag.Array or JSONBinaryTag.Class:
                var count = from.ReadInt32();
                // A negative count would otherwise pass as an empty container, and its members
                // would be misread as whatever comes next.
                if (count < 0) throw new FormatException($"Error deserializing JSON. Impossible count: {count}");
                return (tag == JSONBinaryTag.Array ? new JSONArray() : new JSONClass(), count);
            case JSONBinaryTag.Value: return (new JSONData(from.ReadString()), 0);
            case JSONBinaryTag.IntValue: return (new JSONData(from.ReadInt32()), 0);
            case JSONBinaryTag.FloatValue: return (new JSONData(from.ReadSingle()), 0);
            case JSONBinaryTag.DoubleValue: return (new JSONData(from.ReadDouble()), 0);
            case JSONBinaryTag.BoolValue: return (new JSONData(from.ReadBoolean()), 0);
            default: throw new FormatException($"Error deserializing JSON. Unknown tag: {tag}");
        }
    }

    /// <summary>Writes a value as a number or boolean if its exact text can be restored from that.</summary>
    static void Write(JSONData data, BinaryWriter to)
    {
        var text = data.Value;
        // Each type is tried by turning the parsed value back into text. "7" becomes an integer,
        // but "007" would come back as "7" and so stays text.
        if (new JSONData(data.AsInt).Value == text)
        {
            to.Write((byte)JSONBinaryTag.IntValue);
            to.Write(data.AsInt);
        }
        else if (new JSONData(data.AsLong).Value == text)
        {
            // The format has no tag for long. Checking before float and double keeps a whole
            // number such as 3000000000 as text.
            WriteText(text, to);
        }
        else if (new JSONData(data.AsFloat).Value == text)
        {
            // Float comes before double because it takes 4 bytes instead of 8 when it restores the
            // same text.
            to.Write((byte)JSONBinaryTag.FloatValue);
            to.Write(data.AsFloat);
        }
        else if (new JSONData(data.AsDouble).Value == text)
        {
            to.Write((byte)JSONBinaryTag.DoubleValue);
            to.Write(data.AsDouble);
        }
        else if (new JSONData(data.AsBool).Value == text)
        {
            to.Write((byte)JSONBinaryTag.BoolValue);
            to.Write(data.AsBool);
        }
        else
        {
            WriteText(text, to);
        }
    }

    static void WriteText(string text, BinaryWriter to)
    {
        to.Write((byte)JSONBinaryTag.Value);
        to.Write(text);
    }
}
