namespace Spindrift.Gallery;

/// <summary>Logs one message of each kind, and shows a crash as developers see it.</summary>
static class CrashScene
{
    internal static SceneObject Build() => new("Crashes") { FieldScenes.Field(), new CrashReportTest(), new Window() };

    sealed class Window : Component
    {
        protected override void Start() =>
            new EditorCrashReporter().AddMessage(new CrashReporter.Message("Something went wrong", Log.CurrentStack(), LogLevel.Exception));
    }
}
