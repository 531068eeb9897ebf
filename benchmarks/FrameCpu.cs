using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Bench;

/// <summary>
/// A frame of a busy run up to the graphics card, logic, layout and filling of the buffers, as a share of what it takes just
/// to hand the same triangles to Raylib corner by corner.
/// </summary>
sealed class FrameCpu(string name, bool withCards = false, bool asDuel = false) : Figure(name, "ratio")
{
    const int Frames = 500, Calls = 20;

    BusyRun? _run;

    protected override double Round()
    {
        if (_run is null) Prepare();
        var frame = Time(Frames, _ => _run!.PlayFrame());
        var calls = 0.0;
        for (var i = 0; i < Calls; i++)
        {
            calls += Time(1, _ => Call(_run!.Painter));
            Rlgl.DrawRenderBatchActive();
        }
        return frame / Frames / (calls / Calls);
    }

    unsafe void Prepare()
    {
        // Raylib would not return from the attempt.
        var display = Environment.GetEnvironmentVariable("DISPLAY") ?? Environment.GetEnvironmentVariable("WAYLAND_DISPLAY");
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(display))
            throw new InvalidOperationException("there is no display");
        _run = new BusyRun(withCards, asDuel);
        if (Raylib.IsWindowReady()) return;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(540, 960, "");
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("no window could be opened");
        // Room for the whole frame, so that nothing is drawn between the calls. An element has four corners.
        var batch = (RenderBatch*)NativeMemory.Alloc((nuint)sizeof(RenderBatch));
        *batch = Rlgl.LoadRenderBatch(1, 2 * _run.Painter.Indices.Length);
        Rlgl.SetRenderBatchActive(batch);
    }

    static void Call(Painter frame)
    {
        var vertices = frame.Vertices;
        var color = 0u;
        Rlgl.Begin(DrawMode.Triangles);
        foreach (ref readonly var call in frame.Calls)
        {
            foreach (var index in frame.Indices.Slice(call.FirstIndex, call.IndexCount))
            {
                ref readonly var corner = ref vertices[call.FirstVertex + index];
                if (corner.Color != color)
                {
                    color = corner.Color;
                    Rlgl.Color4ub((byte)color, (byte)(color >> 8), (byte)(color >> 16), (byte)(color >> 24));
                }
                Rlgl.TexCoord2f(corner.Texture.X, corner.Texture.Y);
                Rlgl.Vertex2f(corner.Place.X, corner.Place.Y);
            }
        }
        Rlgl.End();
    }
}
