/*
 * Waits for the event that ends a level, pauses, moves the campaign on and has the LevelLoader
 * load what comes next.
 */
using System.Collections;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.App;

/// <summary>As long as nothing shows how a run went, the next one follows by itself.</summary>
sealed class NextLevel(LevelLoader loader) : Component
{
    const float Pause = 3;

    IGlobalStatesController _states = null!;

    /// <summary>
    /// Enable and Disable use this field, so it is fetched in Wake, before either runs.
    /// </summary>
    protected override void Wake() => _states = Resolver.Need<IGlobalStatesController>();

    protected override void Enable() => _states.OnBehaviourMenuElementsCalledAction += OnState;

    protected override void Disable() => _states.OnBehaviourMenuElementsCalledAction -= OnState;

    void OnState(string name)
    {
        if (name == BehaviourEvents.EndLevel) Run(Follow());
    }

    IEnumerator Follow()
    {
        yield return Wait.Seconds(Pause);
        Resolver.Need<IScenesLoaderController>().SetNextLevel();
        Resolver.Need<ObsidiaInGameEntry>().ChooseLevel("-1");
        // The level's elements are shown only after this has finished, so they never appear over a
        // half-loaded level.
        yield return loader.LoadCampaign();
        _states.ShowBehaviourElements(BehaviourElements.Level);
    }
}
