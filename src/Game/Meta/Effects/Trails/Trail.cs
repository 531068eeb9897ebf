using System.Numerics;

namespace Spindrift.Meta;

/// <summary>
/// Draws a ribbon behind its object, whose colour and width depend on the age of each point. The width lies along the object's y axis. When
/// it stops emitting it freezes, fades out, and removes itself.
/// </summary>
public class Trail : Component
{
    public const string Tint = "_TintColor", Picture = "_MainTex";

    /// <summary>The <see cref="Tint"/> and optional <see cref="Picture"/> of the ribbon. Null means plain white.</summary>
    public PropertyBlock? material;

    /// <summary>Whether new points are added. Once it was false, only <see cref="Init"/> can start the trail again.</summary>
    public bool emit = true;

    /// <summary>The lifetime of a point in seconds.</summary>
    public float lifeTime = 1;

    /// <summary>The colours during the life of a point. A single colour, or white if there is none, fades to transparent.</summary>
    public Color[] colors = [];

    public float[] widths = [];

    /// <summary>A new point needs the larger distance, or the smaller one and a turn by more than this angle in degrees.</summary>
    public float maxAngle = 2, minVertexDistance = 0.1f, maxVertexDistance = 1;

    /// <summary>How much the limits for new points grow per frame above <see cref="optimizeCount"/> points.</summary>
    public float optimizeAngleInterval = 0.1f, optimizeDistanceInterval = 0.05f;

    public int optimizeCount = 30;

    /// <summary>The points from new to old. The first one moves with the object.</summary>
    readonly List<Point> _points = new(100);

    bool _emittingDone;
    float _fadeOutRatio;

    public IReadOnlyList<Point> Points => _points;

    /// <summary>The drawn ribbon; null before the trail has started and after it has faded out.</summary>
    public TrailMesh? Mesh { get; private set; }

    public virtual void Init()
    {
        if (Mesh is null)
        {
            Mesh = new TrailMesh { Texture = material?.Texture(Picture) };
            if (material?.Has(Tint) == true) Mesh.Tint = material.Color(Tint);
            Game.Root.Add(new SceneObject("Trail") { Mesh });
        }
        _fadeOutRatio = 1 / Mesh.Tint.A;
        (emit, _emittingDone) = (true, false);
    }

    protected override void Start() => Init();

    protected override void Update()
    {
        if (Mesh.Live() is not { } mesh) return;
        _emittingDone |= !emit;
        emit = !_emittingDone;
        RemoveExpiredPoints();
        if (_points.Count > optimizeCount)
        {
            optimizeCount++;
            maxAngle += optimizeAngleInterval;
            maxVertexDistance += optimizeDistanceInterval;
        }
        if (emit) Sample();

        mesh.Enabled = _points.Count >= 2;
        if (emit) Rebuild(mesh);
        else if (!mesh.Enabled || !Fade(mesh)) OnFadeCompleted();
    }

    protected override void Destroyed() => RemoveMesh();

    protected virtual void RemoveExpiredPoints()
    {
        while (_points.Count > 0 && _points[^1].timeAlive > lifeTime) _points.RemoveAt(_points.Count - 1);
    }

    protected virtual void OnFadeCompleted()
    {
        RemoveMesh();
        Game.Destroy(this);
    }

    protected void RemoveMesh()
    {
        Mesh.Live()?.Object.Destroy();
        Mesh = null;
    }

    void Sample()
    {
        var head = new Point(Time.Now, Object.WorldPosition, Object.WorldRotation);
        while (_points.Count < 2) _points.Insert(0, head);
        var last = _points[1];
        var distance = Vector3.Distance(head.position, last.position);
        var angle = float.RadiansToDegrees(2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(head.rotation, last.rotation)))));
        if (distance > minVertexDistance && (distance > maxVertexDistance || angle > maxAngle)) _points.Insert(0, head);
        else _points[0] = head;
    }

    void Rebuild(TrailMesh mesh)
    {
        var (newest, span) = (_points[0].timeCreated, _points[0].timeCreated - _points[^1].timeCreated);
        mesh.Rungs.Clear();
        foreach (var point in _points)
        {
            var age = lifeTime > 0 ? Math.Clamp(point.timeAlive / lifeTime, 0, 1) : 0;
            var (middle, half) = (point.position, Vector3.Transform(new Vector3(0, WidthAt(age) / 2, 0), point.rotation));
            var along = span > 0 ? (float)((newest - point.timeCreated) / span) : 0;
            mesh.Rungs.Add(new TrailMesh.Rung((middle + half).AsVector2(), (middle - half).AsVector2(), ColorAt(age), along));
        }
    }

    /// <summary>Fades the ribbon a little. Returns false when it has become invisible.</summary>
    bool Fade(TrailMesh mesh)
    {
        var alpha = mesh.Tint.A - _fadeOutRatio / lifeTime * Time.Delta;
        if (alpha > 0) mesh.Tint = mesh.Tint with { A = alpha };
        return alpha > 0;
    }

    Color ColorAt(float age)
    {
        if (colors.Length < 2) return Color.Mix(colors.Length == 0 ? Color.White : colors[0], Color.Clear, age);
        var (index, share) = Between(colors.Length, age);
        return Color.Mix(colors[index], colors[index + 1], share);
    }

    float WidthAt(float age)
    {
        if (widths.Length < 2) return widths.Length == 0 ? 1 : widths[0];
        var (index, share) = Between(widths.Length, age);
        return float.Lerp(widths[index], widths[index + 1], share);
    }

    static (int Index, float Share) Between(int entries, float age)
    {
        var place = age * (entries - 1);
        var index = Math.Min((int)place, entries - 2);
        return (index, place - index);
    }

    public readonly record struct Point(double timeCreated, Vector3 position, Quaternion rotation)
    {
        public float timeAlive => (float)(Time.Now - timeCreated);
    }
}
