namespace Spindrift.Dormant;

/// <summary>Camera flights by name.</summary>
public sealed class AnimationDescrKeeper : SettingsAsset
{
    public List<CameraMoveAnimDescr> animDescrs = [];

    /// <summary>The instance among the resources. An empty one is created if there is none.</summary>
    public static AnimationDescrKeeper Instance
    {
        get
        {
            if (Resources.Load<AnimationDescrKeeper>(nameof(AnimationDescrKeeper)) is { } kept) return kept;
            Resources.Register(nameof(AnimationDescrKeeper), kept = new AnimationDescrKeeper());
            return kept;
        }
    }

    /// <summary>Adds a flight or replaces the one with the same name.</summary>
    public void AddDescr(CameraMoveAnimDescr descr)
    {
        var index = animDescrs.FindIndex(known => known.Name == descr.Name);
        if (index < 0) animDescrs.Add(descr);
        else animDescrs[index] = descr;
    }

    public CameraMoveAnimDescr? GetDescr(string descrName)
    {
        var descr = animDescrs.Find(known => known.Name == descrName);
        if (descr is null) DebugConsole.Log("Can't find anim descr name " + descrName);
        return descr;
    }

    public List<string> GetNamesList() => animDescrs.ConvertAll(static descr => descr.Name);
}
