namespace Spindrift.Framework;

/// <summary>Tells scene objects whether the player's data has loaded. Subclasses bind their own values to it.</summary>
public class BaseUserDataBinder : Component
{
    public static BaseUserDataBinder? Instance => D.I<BaseUserDataBinder>().Live();

    /// <summary>Whether the player's data has loaded. Once true, it stays true.</summary>
    public bool IsInited { get => field = field || D.I<AbstractGEManager>() is { HasLoaded: true }; protected set; }

    protected override void Start()
    {
        ComponentProvider.RegisterComponent(typeof(BaseUserDataBinder), this);
        Run(Init());
    }

    protected virtual IEnumerator Init()
    {
        while (!IsInited) yield return null;
    }
}
