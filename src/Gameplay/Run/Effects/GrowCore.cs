using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The decorative core in the middle of the rings, with rotating parts.</summary>
public sealed class GrowCore : Component
{
    sealed class Shared
    {
        public GrowCore? Instance;
    }

    public List<SceneObject> m_rotateObjects = [];

    /// <summary>Rotation speeds in degrees per second, one for each rotating part.</summary>
    public List<float> m_rotateObjectSpeed = [];

    Vector3 _startScale;

    public static GrowCore? Instance => Game.Shared<Shared>().Instance.Live();

    public float Scale => Object.Scale.X;

    public void ResetCore()
    {
        Object.WorldPosition = Vector3.Zero;
        Object.Scale = _startScale;
    }

    /// <summary>Shows the core's size in the info line.</summary>
    public void Grow() => LevelInfoController.Instance?.SetSize(Scale);

    public void StabilizingSize()
    {
        var size = MathF.Max(Scale - 2, _startScale.X);
        Object.Scale = new Vector3(size, size, 0);
    }

    public void HideCore()
    {
        foreach (var part in m_rotateObjects) part.ActiveSelf = false;
    }

    protected override void Wake() => _startScale = Object.Scale;

    protected override void Start()
    {
        Game.Shared<Shared>().Instance = this;
        ResetCore();
    }

    protected override void Update()
    {
        for (var i = 0; i < m_rotateObjects.Count; i++) m_rotateObjects[i].Angle += m_rotateObjectSpeed[i] * Time.Delta;
    }
}
