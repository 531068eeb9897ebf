namespace Spindrift.Framework;

/// <summary>Tells scene objects whether the player's data is there. Subclasses bind their own to it.</summary>
public class BaseUserDataBinder : Component
{
    public static BaseUserDataBinder? Instance => D.I<BaseUserDataBinder>().Live();

    /// <summary>Once true it stays so.</summary>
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
