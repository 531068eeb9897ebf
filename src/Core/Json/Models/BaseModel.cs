using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Base of the game's data: a number and a form as JSON, which can name the class.</summary>
public class BaseModel : ICloneable
{
    public const string CLASS_TYPE_FIELD_NAME = "ClassType", ASSEMBLY_NAME_FIELD = "AssemblyName", ID_FIELD_NAME = "id";

    public virtual int Id { get; set; }

    /// <summary>What it refers to is shared.</summary>
    public virtual object Clone() => MemberwiseClone();

    public virtual bool HasIdField() => true;

    public virtual bool HasNameField() => true;

    public virtual JSONClass ToJson(bool saveClassType)
    {
        var json = new JSONClass();
        if (saveClassType)
        {
            json[CLASS_TYPE_FIELD_NAME] = Types.NameOf(GetType());
            json[ASSEMBLY_NAME_FIELD] = GetType().AssemblyQualifiedName;
        }
        json[ID_FIELD_NAME].AsInt = Id;
        return json;
    }

    public virtual void FromJson(JSONNode json) => Id = json[ID_FIELD_NAME].AsInt;

    /// <summary>Makes the model that an object, or the text of one, names by its class.</summary>
    public static BaseModel FromTypedJson(JSONNode json)
    {
        var o = json is JSONData ? JSONNode.Parse(json.Value)?.AsObject : json.AsObject;
        var name = (string?)o?[CLASS_TYPE_FIELD_NAME];
        // A document must not have just any class made.
        if (name is null || TypeUtils.FindType(name) is not { } type || !type.IsAssignableTo(typeof(BaseModel)))
            throw new FormatException($"\"{name}\" is no class of a model");
        var model = (BaseModel)Activator.CreateInstance(type)!;
        model.FromJson(o!);
        return model;
    }

    /// <summary>One more than the largest.</summary>
    public static int GetNewModelId(IEnumerable<BaseModel> models)
    {
        var id = 0;
        foreach (var model in models) id = Math.Max(id, model.Id + 1);
        return id;
    }

    /// <summary>Models are equal when they are of the same class, whatever they hold.</summary>
    public override bool Equals(object? other) => other?.GetType() == GetType();

    public override int GetHashCode() => 0;
}
