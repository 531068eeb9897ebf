using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Base of data records that have an id and can be read from and written as JSON, which may name the class.</summary>
public class BaseModel : ICloneable
{
    public const string CLASS_TYPE_FIELD_NAME = "ClassType", ASSEMBLY_NAME_FIELD = "AssemblyName", ID_FIELD_NAME = "id";

    public virtual int Id { get; set; }

    /// <summary>A shallow copy: objects that it refers to are shared.</summary>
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

    /// <summary>Makes the model whose class is named in an object, or in the JSON text of one.</summary>
    public static BaseModel FromTypedJson(JSONNode json)
    {
        var o = json is JSONData ? JSONNode.Parse(json.Value)?.AsObject : json.AsObject;
        var name = (string?)o?[CLASS_TYPE_FIELD_NAME];
        // Only models may be created, whatever class the document names.
        if (name is null || TypeUtils.FindType(name) is not { } type || !type.IsAssignableTo(typeof(BaseModel)))
            throw new FormatException($"\"{name}\" is no class of a model");
        var model = (BaseModel)Activator.CreateInstance(type)!;
        model.FromJson(o!);
        return model;
    }

    /// <summary>An unused id: one more than the largest.</summary>
    public static int GetNewModelId(IEnumerable<BaseModel> models)
    {
        var id = 0;
        foreach (var model in models) id = Math.Max(id, model.Id + 1);
        return id;
    }

    /// <summary>Whether both models have the same class. Their contents do not matter.</summary>
    public override bool Equals(object? other) => other?.GetType() == GetType();

    public override int GetHashCode() => 0;
}
