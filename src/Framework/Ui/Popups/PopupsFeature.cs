namespace Spindrift.Framework;

/// <summary>The stack of popups, the few that everybody uses, and a place for popups and windows by link in level and lobby.</summary>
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

    /// <summary>Lets popups, and windows by link, open on the object of a scene's <see cref="BehaviourMenuWindows"/>.</summary>
    public static SceneObject Furnish(SceneObject windows) => windows
        .With(new PopupParentRegistrator())
        .With(new UIWindowParentProvider())
        .With(new WindowsManager { windows = windows.Get<BehaviourMenuWindows>()!, knownPopups = WindowsList.Links });
}
