/*
 * Shows three toasts of different levels as soon as the scene starts, over the field and beside a
 * ToastTest component set up with a message of its own.
 */
namespace Spindrift.Gallery;

/// <summary>Toast messages of each kind, and buttons that show more.</summary>
static class ToastScene
{
    internal static SceneObject Build()
    {
        var buttons = new ToastTest { msg = "Once more", lvl = Toast.LogLevel.Warning, time = 3 };
        return new SceneObject("Toasts") { FieldScenes.Field(), buttons, new Messages() };
    }

    sealed class Messages : Component
    {
        protected override void Start()
        {
            // These get 60 where the ToastTest has 3, so they outlast its message.
            Toast.Log("Saved", Toast.LogLevel.Debug, 60);
            Toast.Log("Loading your progress, please stand by", Toast.LogLevel.Warning, 60);
            Toast.Log(Localization.Get("error_db_copying"), Toast.LogLevel.Error, 60);
        }
    }
}
