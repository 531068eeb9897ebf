using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Base of settings that exist once, built in under the name of their class.</summary>
public abstract class SingletonDatasheet<T> : SettingsAsset where T : SingletonDatasheet<T>
{
    sealed class State
    {
        public T? Instance;
    }

    public static string ResourcePath => typeof(T).Name;

    /// <summary>The path of the settings in the content project.</summary>
    public static string AssetPath => $"Assets/Resources/{ResourcePath}.asset";

    /// <summary>The built-in settings, or null when there are none.</summary>
    public static T? Instance
    {
        get
        {
            var known = Game.Shared<State>();
            if (!Life.Alive(known.Instance)) known.Instance = Resources.Load<T>(ResourcePath);
            return known.Instance;
        }
    }
}
