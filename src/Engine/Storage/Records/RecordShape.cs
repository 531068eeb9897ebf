/*
 * Writes a class or struct as a JSON object of its stored fields and fills it again by reflection.
 * FindMembers picks the fields on first need and pairs each with the shape that handles its value;
 * writing, reading and checking then go through that one list. Shape.Of runs Check before it hands
 * out an outermost shape, so a type with a field that would be lost is refused before any of its
 * data is touched.
 */
using System.Reflection;
using System.Text.Json;

namespace Spindrift.Engine;

sealed class RecordShape(Type type) : Shape
{
    Member[]? _members;

    internal override bool AddsToBefore => true;

    /// <summary>
    /// A type with only automatic properties is hollow, as their backing fields are private; a type
    /// without any fields is not.
    /// </summary>
    internal override bool IsHollow => Members.Length == 0 && type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic).Length > 0;

    // Looked up when first needed, since a record may contain others of its own type.
    Member[] Members => _members ??= FindMembers();

    internal override void Check(HashSet<Type> seen)
    {
        // Without this, a type that contains itself, directly or through a list, would be checked
        // forever.
        if (!seen.Add(type)) return;
        foreach (var (field, shape) in Members)
        {
            shape.Check(seen);
            if (shape.IsHollow) throw Dropped(field, "its type keeps its values where records do not look");
        }
    }

    internal override void Write(Utf8JsonWriter json, object? value, bool isItem)
    {
        if (value is null)
        {
            // On reading, null counts as no value, so a field keeps what the constructor gave it.
            json.WriteNullValue();
            return;
        }
        json.WriteStartObject();
        foreach (var (field, shape) in Members)
        {
            json.WritePropertyName(field.Name);
            shape.Write(json, field.GetValue(value), isItem: false);
        }
        json.WriteEndObject();
    }

    internal override object? Read(ref Utf8JsonReader json, object? before)
    {
        if (json.TokenType != JsonTokenType.StartObject) return PassOver(ref json);
        var record = before ?? Activator.CreateInstance(type, nonPublic: true)!;
        var expected = 0;
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            // The guess moves on only after a known key: with members a, b and the keys a, x, b,
            // it still points at b after x.
            var i = IndexOf(json.Word(), expected);
            json.Read();
            if (i < 0)
            {
                json.Skip();
                continue;
            }
            var (field, shape) = Members[i];
            // A nested record is filled in place, so keys missing from the text keep their values.
            // A struct comes out of its field as a boxed copy and must be set back, or the changes
            // would be lost.
            if (shape.Read(ref json, shape.AddsToBefore ? field.GetValue(record) : null) is { } value) field.SetValue(record, value);
            expected = i + 1;
        }
        return record;
    }

    // Members nearly always come in the order in which they were written.
    int IndexOf(string name, int expected)
    {
        if (expected < Members.Length && name == Members[expected].Field.Name) return expected;
        for (var i = 0; i < Members.Length; i++)
            if (name == Members[i].Field.Name) return i;
        return -1;
    }

    Member[] FindMembers()
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.IsInitOnly && !IsWiring(field.FieldType) && !field.IsDefined(typeof(NotStoredAttribute)))
                throw Dropped(field, "it is read-only");
        var members = new List<Member>();
        foreach (var field in Settings.Stored(type))
        {
            // The nullability lookup is passed as a function, so it runs only once a list asks
            // whether it may have gaps.
            if (Find(field.FieldType, () => new NullabilityInfoContext().Create(field)) is { } shape) members.Add(new Member(field, shape));
            else if (!IsWiring(field.FieldType)) throw Dropped(field, $"records hold no {field.FieldType.Name}");
        }
        return [.. members];
    }

    /// <summary>Whether a type refers to living objects or functions, which are never stored.</summary>
    static bool IsWiring(Type type) =>
        type.IsAssignableTo(typeof(EngineObject)) || type.IsAssignableTo(typeof(Delegate)) || ElementOf(type) is { } item && IsWiring(item);

    NotSupportedException Dropped(FieldInfo field, string why) =>
        new($"{type.Name}.{field.Name} would not be stored: {why}. Change it, or mark it [NotStored]");

    readonly record struct Member(FieldInfo Field, Shape Shape);
}
