using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// How lines are drawn, with named properties. Many renderers may share a material;
/// a <see cref="PropertyBlock"/> overrides its values for a single one.
/// </summary>
public abstract class Material : EngineObject
{
    public PropertyBlock Properties { get; private set; } = new();

    /// <summary>A copy that one renderer can change for itself.</summary>
    public Material Copy()
    {
        var copy = (Material)MemberwiseClone();
        copy.Properties = Properties.Copy();
        return copy;
    }

    /// <summary>Draws a line in the coordinates of its object.</summary>
    public abstract void Draw(LineRenderer line, Painter painter);
}

/// <summary>Named values: numbers, colours, vectors and textures.</summary>
public sealed class PropertyBlock
{
    readonly Dictionary<string, Vector4> _values = [];
    readonly Dictionary<string, Texture> _textures = [];

    public bool Has(string name) => _values.ContainsKey(name) || _textures.ContainsKey(name);

    public Vector4 Vector(string name) => _values.GetValueOrDefault(name);

    public float Number(string name) => Vector(name).X;

    public Color Color(string name)
    {
        var v = Vector(name);
        return new Color(v.X, v.Y, v.Z, v.W);
    }

    public Texture? Texture(string name) => _textures.GetValueOrDefault(name);

    public void Set(string name, Vector4 value) => _values[name] = value;

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void Set(string name, in Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(string name, Texture value) => _textures[name] = value;

    public void Clear()
    {
        _values.Clear();
        _textures.Clear();
    }

    public PropertyBlock Copy()
    {
        var copy = new PropertyBlock();
        foreach (var (name, value) in _values) copy._values[name] = value;
        foreach (var (name, value) in _textures) copy._textures[name] = value;
        return copy;
    }
}
