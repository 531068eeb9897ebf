using System.Numerics;
using System.Runtime.InteropServices;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Shows short texts that rise and fade, such as damage numbers. Each is one particle.</summary>
public sealed class TextRendererParticleSystem : Component, IFloatingTexts
{
    const float CriticalSize = 1.6f, CriticalTilt = 6;

    sealed class Shared
    {
        public TextRendererParticleSystem? Instance;
    }

    /// <summary>Multiplies the size of every text.</summary>
    public float size = 1;

    /// <summary>A text that appears in the middle of the world when the key S is pressed, for trying out styles.</summary>
    public string testText = "";

    public SymbolsTextureData textureData = new();

    readonly List<Vector4> _customData = [];
    ParticleSystem? _particleSystem;

    public static TextRendererParticleSystem? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Makes the object that shows the texts of a run. 70 canvas units are one world unit.</summary>
    public static SceneObject Build()
    {
        const float unit = 70, rise = 60 / unit, seconds = 0.6f, drag = 0.9f;
        var fade = new Gradient();
        fade.SetKeys([], [new(1, 0.5f), new(0, 1)]);
        return new SceneObject("Texts", angle: 90)
        {
            new ParticleSystem
            {
                MostParticles = 64,
                StartLifetime = seconds,
                // The speed that makes a text rise by this distance in its lifetime, with the drag that slows it down.
                StartSpeed = rise * MathF.Log(1 - drag) / (MathF.Pow(1 - drag, seconds) - 1),
                Drag = drag,
                StartSize = 44 / unit,
                Shape = { Arc = 0 },
                ColorOverLifetime = fade,
                SizeOverLifetime = Curve.Through((0, 0.7f), (0.2f, 1.08f), (0.4f, 1)),
                Sorting = SortingLayer.Front,
            },
            new TextRendererParticleSystem(),
        };
    }

    public void SpawnParticle(Vector3 position, string message, Color color, bool isCritical = false) =>
        Emit(position, message, color, isCritical, velocity: null);

    public void Stand(Vector3 position, string message, Color color, bool isCritical) =>
        Emit(position, message, color, isCritical, velocity: Vector3.Zero);

    public void Clear() => _particleSystem?.Stop(clear: true);

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        RunHud.Texts = this;
    }

    protected override void Update()
    {
        if (testText.Length > 0 && Game.Devices.Input.WasPressed(Key.S)) SpawnParticle(Vector3.Zero, testText, Color.White);
    }

    void Emit(Vector3 position, string message, Color color, bool isCritical, Vector3? velocity)
    {
        var particles = _particleSystem ??= FindParticles();
        var text = PackedText.Pack(message, textureData);
        var height = size * particles.StartSize.Max * (isCritical ? CriticalSize : 1);
        var emitted = particles.Emit(new EmitParams
        {
            Position = position,
            Velocity = velocity,
            AppliesShape = true,
            StartColor = Palette.InText(color),
            StartSize = new Vector3(text.Length * height, height, height),
            Angle = isCritical ? CriticalTilt : 0,
        });
        if (emitted == 0) return;           // the newest values would belong to an older text
        WriteNewest(particles, 1, text.First);
        WriteNewest(particles, 2, text.Second);
    }

    ParticleSystem FindParticles()
    {
        var found = Object.Get<ParticleSystem>()
            ?? throw new InvalidOperationException($"{Object.Name} has no particles to write texts with");
        found.Material ??= new TextMaterial(textureData, Kit.Fonts.Number(44).Lifted());
        return found;
    }

    void WriteNewest(ParticleSystem particles, int stream, Vector4 values)
    {
        particles.GetCustomData(stream, _customData);
        CollectionsMarshal.AsSpan(_customData)[^1] = values;
        particles.SetCustomData(stream, _customData);
    }
}
