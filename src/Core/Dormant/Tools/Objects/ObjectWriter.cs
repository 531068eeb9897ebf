/*
 * Writes an object graph in the .NET binary format (NRBF), which ObjectReader reads back. The
 * static Write puts down the header, the library, the root and the end mark, in that order. For
 * everything in between, the private Write picks a record for one object, and WriteItems and
 * WriteObject call it again for what the object contains. All of them share _ids, which numbers
 * objects as they are first met; a type that StreamSerializer does not know stops the writing with
 * an exception.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;
using System.Text;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Writes an object with everything that it refers to. An object that occurs again is written as a reference to the first time.
/// </summary>
sealed class ObjectWriter(BinaryWriter to)
{
    /// <summary>
    /// Objects count up from RootId, so they cannot collide with the number of the library.
    /// </summary>
    const int LibraryId = 1, RootId = 2;
    const string Library = "Spindrift";

    /// <summary>
    /// The numbers are set by the format and go into the stream as they are.
    /// </summary>
    enum Record : byte
    {
        Header = 0, SystemClass = 4, Class = 5, Text = 6, Typed = 7, Value = 8, Reference = 9, Null = 10, End = 11, Library = 12,
        Values = 15, Objects = 16, Texts = 17,
    }

    /// <summary>The types of plain values in the order of their codes, which begin with 1.</summary>
    static readonly Type?[] s_values =
    [
        typeof(bool), typeof(byte), typeof(char), null, typeof(decimal), typeof(double), typeof(short), typeof(int), typeof(long),
        typeof(sbyte), typeof(float), typeof(TimeSpan), typeof(DateTime), typeof(ushort), typeof(uint), typeof(ulong),
    ];

    /// <summary>
    /// Compares by identity, so two equal but separate objects are both written and stay separate
    /// after reading.
    /// </summary>
    readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);

    internal static void Write(object root, Stream to)
    {
        using var writer = new BinaryWriter(to, Encoding.UTF8, leaveOpen: true);
        var objects = new ObjectWriter(writer);
        objects.Begin(Record.Header, RootId);
        foreach (var part in new[] { -1, 1, 0 }) writer.Write(part);        // no remote call, version 1.0
        objects.Begin(Record.Library, LibraryId);
        writer.Write(Library);
        // No field declares the root, so object stands in, just as in ObjectReader.Read. An array
        // of another class therefore names its class.
        objects.Write(root, typeof(object));
        writer.Write((byte)Record.End);
    }

    /// <param name="declared">The type of the field or array that contains it, which the reader knows too.</param>
    void Write(object? o, Type declared)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        if (o is null)
        {
            to.Write((byte)Record.Null);
            return;
        }
        if (_ids.TryGetValue(o, out var known))
        {
            Begin(Record.Reference, known);
            return;
        }
        var type = o.GetType();
        if (!StreamSerializer.Knows(type)) throw new SerializationException($"{type.Name} is no class that may be stored");
        // A plain value gets no number of its own. The root needs one, because the header refers
        // to it, so a root value goes on to WriteObject.
        if (CodeOf(type) is > 0 and var code && _ids.Count > 0)
        {
            to.Write((byte)Record.Value);
            to.Write(code);
            WriteValue(o);
            return;
        }
        // Count is still 0 for the first object, which gets 2 as the header promises; the next
        // gets 3. The number is stored before the contents are written, so that a circle ends in a
        // reference.
        var id = _ids[o] = RootId + _ids.Count;
        if (o is string text)
        {
            Begin(Record.Text, id);
            to.Write(text);
        }
        else if (o is Array items)
        {
            WriteItems(items, id, isKnown: type == declared);
        }
        else if (type.IsGenericType && o is IDictionary map)
        {
            // Only the pairs are stored, not the internal table, as hash codes of strings differ
            // between processes. The array is passed with its own type as the declared one, so it
            // counts as known in WriteItems.
            var pairs = Array.CreateInstance(typeof(KeyValuePair<,>).MakeGenericType(type.GetGenericArguments()), map.Count);
            map.CopyTo(pairs, 0);
            WriteObject(type, id, [(StreamSerializer.Pairs, pairs.GetType(), pairs)]);
        }
        else
        {
            WriteObject(type, id, StreamSerializer.FieldsOf(type).ConvertAll(f => (f.Name, f.Field.FieldType, f.Field.GetValue(o))));
        }
    }

    void WriteItems(Array items, int id, bool isKnown)
    {
        var element = items.GetType().GetElementType()!;
        var code = CodeOf(element);
        // Plain values and strings have array records of their own. Other items go without a class
        // name only if the declared type is exactly this array type, since the reader then gets
        // the class from there.
        if (code > 0 || isKnown || element == typeof(string))
        {
            Begin(code > 0 ? Record.Values : isKnown ? Record.Objects : Record.Texts, id);
            to.Write(items.Length);
            if (code > 0) to.Write(code);
        }
        else
        {
            BeginTyped(element, id, items.Length);
        }
        foreach (var item in items)
        {
            // Plain values follow each other without record marks, as the array has given their
            // code once.
            if (code > 0) WriteValue(item);
            else Write(item, element);
        }
    }

    /// <summary>Begins an array that names the class of its items, for when the type of its field does not.</summary>
    void BeginTyped(Type element, int id, int length)
    {
        // An int[][] in a field of type object ends here; in a field of type int[][] it is known
        // and does not.
        if (element.IsArray) throw new SerializationException($"An array of {element.Name} needs a field of its own type");
        var isSystem = IsSystem(element);
        Begin(Record.Typed, id);
        to.Write((byte)0);              // plain, and of one dimension
        to.Write(1);
        to.Write(length);
        to.Write(isSystem ? (byte)3 : (byte)4);
        to.Write(NameOf(element));
        if (!isSystem) to.Write(LibraryId);
    }

    /// <summary>
    /// The parts have a fixed order: all names, a kind for each member, codes for the plain members
    /// only, then the values. For an int and a string the kinds are 0 and 2, and the single code is
    /// 8.
    /// </summary>
    void WriteObject(Type type, int id, List<(string Name, Type Type, object? Value)> members)
    {
        var isSystem = IsSystem(type);
        Begin(isSystem ? Record.SystemClass : Record.Class, id);
        to.Write(NameOf(type));
        to.Write(members.Count);
        foreach (var member in members) to.Write(member.Name);
        foreach (var member in members) to.Write(CodeOf(member.Type) > 0 ? (byte)0 : (byte)2);
        foreach (var member in members)
            if (CodeOf(member.Type) is > 0 and var code) to.Write(code);
        if (!isSystem) to.Write(LibraryId);
        foreach (var member in members)
        {
            // The declared type decides, matching the codes above: an int in a field of type
            // object goes through Write and carries its own code.
            if (CodeOf(member.Type) > 0) WriteValue(member.Value!);
            else Write(member.Value, member.Type);
        }
    }

    void WriteValue(object value)
    {
        // Each type in s_values needs a case here. Without one nothing would be written, and the
        // reader would take the following bytes for the value.
        switch (value)
        {
            case char letter: to.Write(letter); break;
            case decimal number: to.Write(number.ToString(JSONNode.culture)); break;
            case TimeSpan time: to.Write(time.Ticks); break;
            // The ticks fill the lower 62 bits and the kind the upper two; Utc, which is 1, sets
            // bit 62.
            case DateTime date: to.Write((ulong)date.Ticks | (ulong)date.Kind << 62); break;
            case bool truth: to.Write(truth); break;
            case byte number: to.Write(number); break;
            case sbyte number: to.Write(number); break;
            case short number: to.Write(number); break;
            case ushort number: to.Write(number); break;
            case int number: to.Write(number); break;
            case uint number: to.Write(number); break;
            case long number: to.Write(number); break;
            case ulong number: to.Write(number); break;
            case float number: to.Write(number); break;
            case double number: to.Write(number); break;
        }
    }

    void Begin(Record record, int id)
    {
        to.Write((byte)record);
        to.Write(id);
    }

    /// <summary>
    /// Types from the core library are written without a library number. All others get the same
    /// one, whichever assembly they are from.
    /// </summary>
    static bool IsSystem(Type type) => type.Assembly == typeof(object).Assembly;

    /// <summary>
    /// IndexOf gives -1 for other types, which makes 0, "not a plain value". The first entry, bool,
    /// gets 1, and the null in the list keeps decimal at 5.
    /// </summary>
    static byte CodeOf(Type type) => (byte)(Array.IndexOf(s_values, type) + 1);

    /// <summary>
    /// Works from the outside in: the arguments of a generic type are named by the same method and
    /// joined as [[A],[B]], and an array adds [] to the name of its element.
    /// </summary>
    static string NameOf(Type type)
    {
        if (type.IsSZArray) return $"{NameOf(type.GetElementType()!)}[]";
        if (!type.IsGenericType) return Types.NameOf(type);
        return $"{type.GetGenericTypeDefinition().FullName}[[{string.Join("],[", type.GetGenericArguments().Select(NameOf))}]]";
    }
}
