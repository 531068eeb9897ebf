using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Position, rotation and scale. The world matrix is computed when it is asked for after a change.</summary>
public sealed partial class SceneObject
{
    Vector3 _position;
    Quaternion _rotation = Quaternion.Identity;
    Vector3 _scale = Vector3.One;
    Matrix4x4 _world;
    bool _worldKnown;

    /// <summary>Position relative to the parent. An object with a <see cref="Box"/> gets x and y from it.</summary>
    public Vector3 Position
    {
        get
        {
            Box?.Settle();
            return _position;
        }
        set
        {
            Box?.MoveTo(value.AsVector2());
            _position = value;
            PlaceChanged();
        }
    }

    public Quaternion Rotation
    {
        get => _rotation;
        set
        {
            _rotation = value;
            PlaceChanged();
        }
    }

    public Vector3 Scale
    {
        get => _scale;
        set
        {
            _scale = value;
            PlaceChanged();
        }
    }

    /// <summary>Rotation about the viewing axis in degrees, anticlockwise, 0 to 360.</summary>
    public float Angle
    {
        get => Angles.Z;
        set => Rotation = Turn.AboutZ(value);
    }

    /// <summary>Rotation about x, y and z in degrees, each 0 to 360; z turns first, then x, then y.</summary>
    public Vector3 Angles
    {
        get => Turn.ToAngles(_rotation);
        set => Rotation = Turn.FromAngles(value);
    }

    public Matrix4x4 World
    {
        get
        {
            if (_worldKnown) return _world;
            Box?.Settle();
            var m = Matrix4x4.CreateFromQuaternion(_rotation);
            m.X *= _scale.X;                    // whole rows: element by element it takes twice as long
            m.Y *= _scale.Y;
            m.Z *= _scale.Z;
            m.W = new Vector4(_position, 1);
            _world = Parent is null ? m : m * Parent.World;
            _worldKnown = true;
            return _world;
        }
    }

    public Vector3 WorldPosition
    {
        get => Parent is null ? Position : World.Translation;
        set => Position = Parent is null || !Matrix4x4.Invert(Parent.World, out var back) ? value : Vector3.Transform(value, back);
    }

    public Quaternion WorldRotation
    {
        get => Parent is null ? _rotation : Quaternion.Normalize(Parent.WorldRotation * _rotation);
        set => Rotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Conjugate(Parent.WorldRotation) * value);
    }

    /// <summary>Scale along its own axes as it appears in the world.</summary>
    public Vector3 WorldScale
    {
        get
        {
            if (Parent is null) return _scale;
            var m = World;
            return new Vector3(
                new Vector3(m.M11, m.M12, m.M13).Length(), new Vector3(m.M21, m.M22, m.M23).Length(),
                new Vector3(m.M31, m.M32, m.M33).Length());
        }
    }

    void SetWorld(in Matrix4x4 world)
    {
        var local = world;
        if (Parent != null && Matrix4x4.Invert(Parent.World, out var back)) local = world * back;
        if (!Matrix4x4.Decompose(local, out var scale, out var rotation, out var at)) return;
        _scale = scale;
        _rotation = rotation;
        Position = at;
    }

    /// <summary>The object's place in the user interface, or null in the world. See <see cref="Engine.Box"/>.</summary>
    public Box? Box
    {
        get;
        private init
        {
            field = value;
            value?.Join(this);
        }
    }

    /// <summary>Called by the box while it is laid out, when the world matrix is unknown.</summary>
    internal void PlaceByBox(Vector2 at) => _position = new Vector3(at, _position.Z);

    internal void PlaceChanged()
    {
        if (!_worldKnown) return; // then the children's are unknown too
        _worldKnown = false;
        if (Box != null) Game?.Hover.IsStale = true;
        for (var i = 0; i < _children.Count; i++) _children[i].PlaceChanged();
    }
}
