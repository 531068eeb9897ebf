namespace Spindrift.Lobby;

/// <summary>The small questions of the lobby: leaving the game, feedback, and yes or no.</summary>
public sealed class LobbyPopupsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("popup-exit", static () => Opening(ExitPopup.PopupName)),
        ("popup-feedback", static () => Opening(RatingFeedbackScenario.FEEDBACK_POPUP)),
    ];

    public override void Declare(Scenes scenes)
    {
        PopupsList.Add(ExitPopup.PopupName, static () => new ExitPopup());
        PopupsList.Add(RatingFeedbackScenario.FEEDBACK_POPUP, static () => new RatingFeedbackPopup());
        PopupsList.Add<YesNoQuestionPopup>();
    }

    public override void AddTo(LobbyLayers lobby)
    {
        lobby.Flow.Add(new ExitGame());
        lobby.AddStep(new RatingFeedbackScenario());
    }

    /// <summary>A scene with a popup in front of a button that opens it again.</summary>
    internal static SceneObject Opening(string name)
    {
        var spawner = new PopupTestSpawner { popupName = name };
        var stage = GalleryStage.Showing(new PushButton("Once more", spawner.onBtn).At(270, 1640, 540, 150).With(spawner));
        return GalleryStage.Opening(stage, spawner.onBtn, after: 0.3f);
    }
}
