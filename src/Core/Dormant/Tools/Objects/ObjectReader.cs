/*
 * Rebuilds an object graph from the .NET binary format (NRBF) that ObjectWriter produces. Read
 * decodes the stream into records, and Make turns each record into a value, an array or an object,
 * calling itself through MakeArray and MakeObject for whatever they contain. Two things are shared
 * along the way: _made, which returns the same object for a record met again, and _room, which
 * limits the items of all arrays and maps together. An instance serves one call of Read.
 */
using System.Collections;
using System.Formats.Nrbf;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;

namespace Spindrift.Dormant;

/// <summary>Creates objects from bytes. Fields that are missing there keep the values from the parameterless constructor.</summary>
sealed class ObjectReader
{
    /// <summary>
    /// Keeps shared references shared and lets circular ones end.
    /// </summary>
    readonly Dictionary<SerializationRecordId, object> _made = [];

    /// <summary>The number of items that may still be created. Without a limit a few bytes could ask for a huge array.</summary>
    long _room;

    internal static object? Read(Stream from)
    {
        // A stream of 100 bytes allows 2600 items in total. Length must be available, so the
        // stream has to be seekable.
        var reader = new ObjectReader { _room = 1000 + 16 * from.Length };
        return reader.Make(NrbfDecoder.Decode(from, leaveOpen: true), typeof(object));
    }

    object? Make(object? part, Type type)
    {
        // Deeply nested data then ends in an exception that can be caught, not in a stack overflow
        // that ends the process.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        return part switch
        {
            PrimitiveTypeRecord value => value.Value,
            ArrayRecord items => MakeArray(items, type),
            ClassRecord record => _made.TryGetValue(record.Id, out var known) ? known : MakeObject(record),
            _ => part,
        };
    }

    Array MakeArray(ArrayRecord record, Type type)
    {
        if (_made.TryGetValue(record.Id, out var known)) return (Array)known;
        // The length is only a claim in the data, so it is charged before GetArray allocates
        // anything.
        if (record.Rank != 1 || (_room -= record.Lengths[0]) < 0) throw new SerializationException("An array is too large");
        // The type named in the record goes first; the declared type helps when Find does not know
        // that name.
        var element = (StreamSerializer.Find(record.TypeName) ?? type).GetElementType() ?? typeof(object);
        var items = record switch
        {
            SZArrayRecord<SerializationRecord> objects => objects.GetArray(),
            SZArrayRecord<string> texts => texts.GetArray(),
            _ => record.GetArray(StreamSerializer.Find(record.TypeName) ?? throw Unknown(record)),
        };
        if (items.GetType().GetElementType() == element) return items;
        var made = Array.CreateInstance(element, items.Length);
        // Registered before it is filled, since an item may refer back to this array.
        _made.Add(record.Id, made);
        for (var i = 0; i < items.Length; i++) made.SetValue(Make(items.GetValue(i), element), i);
        return made;
    }

    object MakeObject(ClassRecord record)
    {
        var type = StreamSerializer.Find(record.TypeName) ?? throw Unknown(record);
        // An enum is stored as an object whose single field value__ has the number.
        if (type.IsEnum) return Enum.ToObject(type, record.GetRawValue("value__")!);
        var made = type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is { } plain
            ? plain.Invoke(null)
            : RuntimeHelpers.GetUninitializedObject(type);
        // Must come before the fields are read: a child that points back to its parent finds the
        // parent here.
        _made.Add(record.Id, made);
        if (type.IsGenericType && made is IDictionary map)
        {
            var types = type.GetGenericArguments();
            if (record.GetArrayRecord(StreamSerializer.Pairs) is not SZArrayRecord<SerializationRecord> pairs) return made;
            if ((_room -= pairs.Length) < 0) throw new SerializationException("A map is too large");
            // Adding each pair anew computes the hash codes again. If a key is repeated, the last
            // value wins.
            foreach (var pair in pairs.GetArray().OfType<ClassRecord>())
                map[Make(pair.GetRawValue("key"), types[0])!] = Make(pair.GetRawValue("value"), types[1]);
        }
        else if (type.IsGenericType && made is IList list)
        {
            var items = (Array)Make(record.GetRawValue("_items"), type.GetGenericArguments()[0].MakeArrayType())!;
            // The stored array can have spare places at its end: with _size 3 and 4 places, only 3
            // items are added.
            for (var i = 0; i < Math.Min(record.GetInt32("_size"), items.Length); i++) list.Add(items.GetValue(i));
        }
        else
        {
            foreach (var (name, field) in StreamSerializer.FieldsOf(type))
                if (record.HasMember(name)) field.SetValue(made, Make(record.GetRawValue(name), field.FieldType));
        }
        return made;
    }

    static SerializationException Unknown(SerializationRecord record) => new($"{record.TypeName.FullName} is no class that may be stored");
}
