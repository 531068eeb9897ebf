/*
 * Keeps one list of counting views on the immortal runner's object, created at the first Add, and
 * steps each view by unscaled time until it finishes or is destroyed.
 */
namespace Spindrift.Framework;

/// <summary>Updates all counters that are counting, even hidden ones. Separate coroutines would allocate memory at every change.</summary>
sealed class CountingViews : Component
{
    readonly List<CommonTrackingResourceView> _views = [];

    internal static bool AreCounting =>
        CoroutineRunner.ImmortalInstance?.Object.Get<CountingViews>() is { } home && home._views.Exists(static view => !view.IsDestroyed);

    internal static void Add(CommonTrackingResourceView view)
    {
        if (CoroutineRunner.ImmortalInstance?.Object is not { } home) return;
        var views = (home.Get<CountingViews>() ?? home.AddNew<CountingViews>())._views;
        // A view listed twice would count at double speed.
        if (!views.Contains(view)) views.Add(view);
    }

    protected override void Update()
    {
        // Runs backwards so that RemoveAt does not skip a view.
        for (var i = _views.Count - 1; i >= 0; i--)
            if (_views[i].IsDestroyed || !_views[i].CountOn(Time.UnscaledDelta)) _views.RemoveAt(i);
    }
}
