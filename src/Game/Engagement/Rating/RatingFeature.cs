/*
 * Adds RateUsPopupScenario to the lobby's steps and registers the rating windows that it opens,
 * plus the older popup. The gallery entries for the newer screens drive the same step through
 * DebugShow or AskWhy, so they show the real screens without saving or reporting an answer.
 */
using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>Asks for a rating in the lobby. The older step is not part of the lobby's queue, as it would ask again.</summary>
sealed class RatingFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("rating", static () => Rated(0)),
        ("rating-low", static () => Rated(2)),
        ("rating-high", static () => Rated(5)),
        ("rating-feedback", static () => Feedback(static _ => { })),
        ("rating-feedback-written", static () => Feedback(static input => input.Text = "More rings, please!\nAnd a slower start.")),
        ("rating-older", static () => LobbyContext.Build().With(GalleryStage.Does(static () => Popups.Open<RatingPopup>(), after: 0.1f))),
    ];

    static RateUsPopupScenario Step => Resolver.Need<RateUsPopupScenario>();

    public override void Declare(Scenes scenes)
    {
        WindowsList.Add<RatingScreen>(RatingScreen.Link);
        WindowsList.Add<RatingFeedbackScreen>(RatingFeedbackScreen.Link);
        PopupsList.Add<RatingPopup>();
    }

    public override void AddTo(LobbyLayers lobby) => lobby.AddStep(new RateUsPopupScenario());

    static SceneObject Rated(int stars) => Showing(static () => Step.DebugShow(), () => Find.First<RatingScreen>()?.SetRating(stars));

    /// <summary>
    /// Runs AskWhy directly, so the rating screen is skipped; with counts false the 2 stars appear
    /// just in the mail.
    /// </summary>
    static SceneObject Feedback(Action<InputField> write) => Showing(
        static () => Step.Run(Step.AskWhy(stars: 2, counts: false)),
        () => Find.First<RatingFeedbackScreen>()?.Object.AllBelow<InputField>(inactive: false).ToList().ForEach(write));

    /// <summary>
    /// The second action needs the later delay, since it looks for the screen that the first opens
    /// and does nothing if there is none.
    /// </summary>
    static SceneObject Showing(Action open, Action then) =>
        LobbyContext.Build().With(GalleryStage.Does(open, after: 0.1f)).With(GalleryStage.Does(then, after: 1));
}
