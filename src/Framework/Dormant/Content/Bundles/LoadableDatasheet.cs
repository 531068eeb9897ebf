namespace Spindrift.Dormant;

/// <summary>Base of settings that lie in a bundle. Built-in <see cref="DatasheetSettings"/> say where.</summary>
public abstract class LoadableDatasheet<T> : SettingsAsset where T : LoadableDatasheet<T>
{
    sealed class State
    {
        public T? Instance;
    }

    /// <summary>Null while the link, the bundle or the asset is missing; every read tries again.</summary>
    public static T? Instance
    {
        get
        {
            var known = Game.Shared<State>();
            if (Life.Alive(known.Instance)) return known.Instance;
            return known.Instance = CommonAssetBundleManager.LoadAssetFromBundleStatic<T>(DatasheetSettings.GetSettings(typeof(T))?.link);
        }
    }
}
