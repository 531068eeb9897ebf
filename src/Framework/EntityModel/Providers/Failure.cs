namespace Spindrift.Framework;

/// <summary>Between a provider and its storage a step that fails says why in the log, and gives null.</summary>
static class Failure
{
    internal static T? Error<T>(string why) where T : class
    {
        Log.Error(why);
        return null;
    }

    internal static T? Warning<T>(string why) where T : class
    {
        Log.Warning(why);
        return null;
    }

    /// <summary>So does one that throws: its request has to end all the same.</summary>
    internal static T? Caught<T>(Func<T?> step) where T : class
    {
        try
        {
            return step();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return null;
        }
    }
}
