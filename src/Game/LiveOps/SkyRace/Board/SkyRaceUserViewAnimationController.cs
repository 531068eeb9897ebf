/*
 * Replays the step from the board's stored state to the current one. Setup needs rows that are
 * already filled, as it reads their places; it puts the balloons back to where they stood, then
 * starts Show, which plays the stages in turn. Rises run as separate routines alongside the other
 * stages, and Show waits for them before it moves the finish line.
 */
namespace Spindrift.LiveOps;

/// <summary>
/// Animates what has changed since the board was last seen. First the rivals rise. Then a star flies to the player's balloon, which rises
/// and overtakes. Finally the finish line moves past those who have arrived.
/// </summary>
public sealed class SkyRaceUserViewAnimationController(SkyRaceTrack track) : Component
{
    public const string flyObjPresetName = "raceFlyObjPreset";

    const float startAnimDelay = 0.35f, scaleTo = 1.22f, scaleTime = 0.2f, moveTweensDelay = 0.03f, moveTime = 0.55f, BetweenRivals = 0.1f;

    public required SceneObject flyObjStartPos;

    Routine? _show;

    public bool IsAnimating => _show is { IsDone: false };

    /// <param name="views">The racers' views; the player's is the last.</param>
    public void Setup(BaseSkyRaceController controller, IReadOnlyList<SkyRaceUserViewController> views)
    {
        var (user, progress) = (views[^1], controller.UserLevelProgress);
        track.Arrived = views.Count(static view => view.HasArrived);
        if (progress >= 1)
        {
            // The stored place is used only if its progress isn't above the current one. With [3,
            // 4] stored and progress 5, the player starts from place 3; with nothing stored, or
            // [0, 9] and progress 2, from the last place.
            var oldPlace = controller.AnimData.LastUserData is [var place, var then] && then <= progress ? place : views.Count - 1;
            // Stored before anything plays, so a board closed halfway doesn't repeat the
            // overtaking next time.
            controller.AnimData.LastUserData = [user.CurPlace, progress];
            StartFrom(Math.Clamp(oldPlace, 0, views.Count - 1), views);
        }
        _show = Run(Show(views, isUserUnderWay: progress >= 1));
    }

    protected override void Disable() => _show?.Stop();

    /// <summary>Moves the racers between the player's old and new place aside by one, to where they were before.</summary>
    static void StartFrom(int oldPlace, IReadOnlyList<SkyRaceUserViewController> views)
    {
        // If the player went from place 3 to 1, the rivals now at 2 and 3 are shown at 1 and 2.
        // The shifts are relative, so each ShownPlace must equal CurPlace on entry.
        var userPlace = views[^1].CurPlace;
        foreach (var view in views)
        {
            if (view.CurPlace == userPlace) view.ShownPlace = oldPlace;
            else if (view.CurPlace > userPlace && view.CurPlace <= oldPlace) view.ShownPlace--;
            else if (view.CurPlace < userPlace && view.CurPlace >= oldPlace) view.ShownPlace++;
        }
    }

    IEnumerator Show(IReadOnlyList<SkyRaceUserViewController> views, bool isUserUnderWay)
    {
        var user = views[^1];
        List<Routine> rising = [];
        yield return Wait.RealSeconds(startAnimDelay);
        foreach (var rival in views.SkipLast(1).Where(static view => view.IsBehind))
        {
            // Not awaited here, so the rises overlap; the list lets the end of the sequence wait
            // for them.
            rising.Add(rival.Run(rival.Rise()));
            yield return Wait.RealSeconds(BetweenRivals);
        }

        if (isUserUnderWay)
        {
            yield return DoDestTween(user.ArtContainer);
            EventArt.Play(SoundNumber.Upgrade);
            rising.Add(user.Run(user.Rise()));
            yield return user.ArtContainer.ScaleTo(scaleTo, scaleTime).Ease(Ease.BackOut).Unscaled();
            yield return Overtake(views);
            yield return user.ArtContainer.ScaleTo(1, scaleTime).Ease(Ease.SineInOut).Unscaled();
        }
        while (rising.Exists(static each => !each.IsDone)) yield return null;

        // Counted only after all rises have ended, and skipped if nobody new has arrived.
        if (views.Count(static view => view.HasArrived) is var arrived && arrived != track.Arrived)
            yield return Object.Count(track.Arrived, arrived, moveTime, now => track.Arrived = now).Ease(Ease.SineInOut).Unscaled();
        foreach (var view in views) view.SetUpWinnerRewardView(isNews: true);
    }

    IEnumerator DoDestTween(SceneObject art)
    {
        var flyObj = new GlowFace { Color = Palette.SaffronHi.Fade(0.7f), Blur = 40 }.In(Box.Of(70, 70),
            new Icon(Icons.Star).In(Box.Of(110, 110)));
        flyObjStartPos.Add(flyObj);
        yield return new ToDestinationTween().Init(art, flyObjPresetName).SetFactoryMethod(() => flyObj)
            .SetDisposeMethod(static flown => flown.Destroy()).Run(unscaled: true, skipSetActive: true);
    }

    static IEnumerator Overtake(IReadOnlyList<SkyRaceUserViewController> views)
    {
        // The player, last in the list, slides first, and each further racer starts 0.03 seconds
        // later. All slides take equally long, so the last one started is also the last to end,
        // and waiting for it covers the others.
        Tween? last = null;
        var delay = 0f;
        foreach (var view in views.Reverse().Where(static view => view.ShownPlace != view.CurPlace))
            last = view.Slide(moveTime).After(delay += moveTweensDelay);
        if (last is null) yield break;
        EventArt.Play(SoundNumber.CardTaken);
        yield return last;
    }
}
