namespace Spindrift.Gallery;

/// <summary>Logs something of each kind, and shows a crash as its developer sees it.</summary>
static class CrashScene
{
    internal static SceneObject Build() => new("Crashes") { FieldScenes.Field(), new CrashReportTest(), new Window() };

    sealed class Window : Component
    {
        protected override void Start() =>
            new EditorCrashReporter().AddMessage(new CrashReporter.Message("Something went wrong", Log.CurrentStack(), LogLevel.Exception));
    }
}
