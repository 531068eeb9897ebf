namespace Spindrift.Dormant;

/// <summary>Base of settings stored in a bundle. The built-in <see cref="DatasheetSettings"/> say in which one.</summary>
public abstract class LoadableDatasheet<T> : SettingsAsset where T : LoadableDatasheet<T>
{
    sealed class State
    {
        public T? Instance;
    }

    /// <summary>The settings; null if the link, the bundle or the asset is missing. Every read tries again.</summary>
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
