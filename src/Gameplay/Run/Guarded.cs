using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Calls from a run to what surrounds it: services, the HUD, abilities, a mode. Whoever fails there is logged and the run goes on;
/// whoever is missing is left out.
/// </summary>
static class Guarded
{
    /// <summary>Calls the registered service.</summary>
    public static void Call<T>(Action<T> call) where T : class => On(Resolver.Find<T>(), call);

    public static void On<T>(T? who, Action<T> call) where T : class => On(who, call, static (who, call) => call(who));

    /// <summary>Hands something over besides, so that frequent calls need no closure.</summary>
    public static void On<T, TWith>(T? who, TWith with, Action<T, TWith> call) where T : class
    {
        if (!Life.Alive(who)) return;
        try
        {
            call(who, with);
        }
        catch (Exception e)
        {
            Log.Exception(e, who);
        }
    }
}
