using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Core;

/// <summary>Two test buttons that show a message: from the main thread and from another one.</summary>
public sealed class ToastTest : Component
{
    public string msg = "";
    public Toast.LogLevel lvl;
    public float time;

    protected override void Wake() => Object.Add(new SceneObject("Buttons", Box.Fill())
    {
        new Canvas(),
        new PushButton("Toast1", () => Toast.Log(msg, lvl, time)).At(20, 20, 260, 90),
        new PushButton("Toast2", () => HardTaskManager.runHardTask(_ => Toast.Log(msg, lvl, time))).At(20, 130, 260, 90),
    });
}
