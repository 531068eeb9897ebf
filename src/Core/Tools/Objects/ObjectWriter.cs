/*
 * Serializes an object graph to a stream as a run of records, in the layout of .NET's binary
 * formatter. The static Write puts down a header and the library, then the graph, then an end
 * mark. The private Write picks the record for an object by its runtime type, and WriteItems and
 * WriteObject call it again for whatever is not a plain value, so the graph is written depth
 * first. They share one BinaryWriter and the ids in _ids, so an instance serves a single root.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;
using System.Text;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Writes an object with everything that it refers to. What comes again refers to the first time.</summary>
sealed class ObjectWriter(BinaryWriter to)
{
    /// <summary>
    /// Id 1 belongs to the library, so objects count from 2, and the header can name the root
    /// before it is written.
    /// </summary>
    const int LibraryId = 1, RootId = 2;
    const string Library = "Spindrift";

    enum Record : byte
    {
        Header = 0, SystemClass = 4, Class = 5, Text = 6, Value = 8, Reference = 9, Null = 10, End = 11, Library = 12,
        Values = 15, Objects = 16,
    }

    /// <summary>The plain values in the order of their codes, which count from 1.</summary>
    static readonly Type?[] s_values =
    [
        typeof(bool), typeof(byte), typeof(char), null, typeof(decimal), typeof(double), typeof(short), typeof(int), typeof(long),
        typeof(sbyte), typeof(float), typeof(TimeSpan), typeof(DateTime), typeof(ushort), typeof(uint), typeof(ulong),
    ];

    readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);

    internal static void Write(object root, Stream to)
    {
        using var writer = new BinaryWriter(to, Encoding.UTF8, leaveOpen: true);
        var objects = new ObjectWriter(writer);
        objects.Begin(Record.Header, RootId);
        foreach (var part in new[] { -1, 1, 0 }) writer.Write(part);        // no remote call, version 1.0
        objects.Begin(Record.Library, LibraryId);
        writer.Write(Library);
        objects.Write(root);
        writer.Write((byte)Record.End);
    }

    void Write(object? o)
    {
        // Each nested object goes deeper into the recursion. This throws an exception that can be
        // caught, where a stack overflow would end the process.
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
        if (!StreamSerializer.Knows(type)) throw new SerializationException($"{type.Name} is not marked as serializable");
        // A plain value inside an object is written with its code and gets no id. As the root it
        // goes on below, because the header promises an object with id 2.
        if (CodeOf(type) is > 0 and var code && _ids.Count > 0)
        {
            to.Write((byte)Record.Value);
            to.Write(code);
            WriteValue(o);
            return;
        }
        // The count is read before the entry is added, so the root gets 2 + 0 and the next object
        // 3. Registering ahead of the contents lets a cycle end in a reference.
        var id = _ids[o] = RootId + _ids.Count;
        if (o is string text)
        {
            Begin(Record.Text, id);
            to.Write(text);
        }
        else if (o is Array items)
        {
            WriteItems(items, id);
        }
        else if (o is IDictionary map)
        {
            // A dictionary becomes one member, an array of its pairs, so its type must have
            // exactly two generic arguments.
            var pairs = Array.CreateInstance(typeof(KeyValuePair<,>).MakeGenericType(type.GetGenericArguments()), map.Count);
            map.CopyTo(pairs, 0);
            WriteObject(type, id, [(StreamSerializer.Pairs, typeof(Array), pairs)]);
        }
        else
        {
            WriteObject(type, id, StreamSerializer.FieldsOf(type).ConvertAll(f => (f.Name, f.Field.FieldType, f.Field.GetValue(o))));
        }
    }

    void WriteItems(Array items, int id)
    {
        // Items of a plain element type follow bare after one shared code, while in an object[]
        // each int carries its own record and code.
        var code = CodeOf(items.GetType().GetElementType()!);
        Begin(code > 0 ? Record.Values : Record.Objects, id);
        to.Write(items.Length);
        if (code > 0) to.Write(code);
        foreach (var item in items)
        {
            if (code > 0) WriteValue(item);
            else Write(item);
        }
    }

    void WriteObject(Type type, int id, List<(string Name, Type Type, object? Value)> members)
    {
        var isSystem = type.Assembly == typeof(object).Assembly;
        Begin(isSystem ? Record.SystemClass : Record.Class, id);
        to.Write(NameOf(type));
        to.Write(members.Count);
        // The order is fixed: names, a kind for each member, codes of the plain ones only, the
        // library if needed, then the values. An int and a string give the kinds 0 and 2 and the
        // single code 8.
        foreach (var member in members) to.Write(member.Name);
        foreach (var member in members) to.Write(CodeOf(member.Type) > 0 ? (byte)0 : (byte)2);
        foreach (var member in members)
            if (CodeOf(member.Type) is > 0 and var code) to.Write(code);
        if (!isSystem) to.Write(LibraryId);
        foreach (var member in members)
        {
            if (CodeOf(member.Type) > 0) WriteValue(member.Value!);
            else Write(member.Value);
        }
    }

    void WriteValue(object value)
    {
        switch (value)
        {
            case char letter: to.Write(letter); break;
            case decimal number: to.Write(number.ToString(JSONNode.culture)); break;
            case TimeSpan time: to.Write(time.Ticks); break;
            // Ticks stay below 2^62, which leaves the top two bits for the kind: Utc, 1, sets bit
            // 62 and Local, 2, sets bit 63.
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
    /// A type outside the list gives -1 + 1 = 0, which means not plain. The null keeps code 4 free,
    /// so decimal gets 5.
    /// </summary>
    static byte CodeOf(Type type) => (byte)(Array.IndexOf(s_values, type) + 1);

    static string NameOf(Type type)
    {
        if (type.IsSZArray) return $"{NameOf(type.GetElementType()!)}[]";
        if (!type.IsGenericType) return Types.NameOf(type);
        return $"{type.GetGenericTypeDefinition().FullName}[[{string.Join("],[", type.GetGenericArguments().Select(NameOf))}]]";
    }
}
