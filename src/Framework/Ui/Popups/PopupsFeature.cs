namespace Spindrift.Framework;

/// <summary>The popup manager, the common popups, and the layers for popups and windows in the lobby and level scenes.</summary>
public sealed class PopupsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => PopupScenes.All;

    public override void Declare(Scenes scenes)
    {
        PopupsList.Add<QuestionPopup>();
        PopupsList.Add<MessagePopup>();
        PopupsList.Add<NoInternetPopup>();
        PopupsList.Add<ChooseManyPopup>();
        PopupsList.Add<IOSLoginPopup>();
    }

    public override void Preload()
    {
        Services.Add<IBackButtonReceiversRegistrator>(new BackButtonReceiversRegistrator());
        Services.Add(new PopupManager());
        Services.Add(new QuestionPopupInvoker());
    }

    public override void AddTo(LevelLayers level) => Furnish(level.Windows.Object);

    public override void AddTo(LobbyLayers lobby) => Furnish(lobby.Windows);

    /// <summary>Adds what popups and linked windows need to the object of a scene's <see cref="BehaviourMenuWindows"/>.</summary>
    public static SceneObject Furnish(SceneObject windows) => windows
        .With(new PopupParentRegistrator())
        .With(new UIWindowParentProvider())
        .With(new WindowsManager { windows = windows.Get<BehaviourMenuWindows>()!, knownPopups = WindowsList.Links });
}
