using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Chooses the picture quality for this machine.</summary>
public sealed class AssetBundleChooser : Singleton<AssetBundleChooser>
{
    public const string HD = "hd", MD = "md";

    /// <summary>Machines with more memory than this get the high-resolution pictures.</summary>
    const int PlainUpToMB = 1700;

    /// <summary>Square of the diagonal, 5.5 inches, above which a screen counts as a tablet.</summary>
    const float TabletAbove = 30.25f;

    /// <summary>If not empty, this variant is used on every machine.</summary>
    public string forcedVariant = "";

    /// <summary>The variant for this machine, chosen on first use. Setting it does not change the manager's active variant.</summary>
    public string ChosenVariant
    {
        get => string.IsNullOrEmpty(field) ? field = Choose() : field;
        set;
    }

    public static bool IsTablet => (new Vector2(Screen.Width, Screen.Height) / Screen.DotsPerInch).LengthSquared() > TabletAbove;

    protected override void Wake()
    {
        base.Wake();
        Object.OutlivesScenes = true;
    }

    string Choose()
    {
        if (!string.IsNullOrEmpty(forcedVariant)) return forcedVariant;
        return Game.Devices.Machine.SystemMemoryMB > PlainUpToMB ? HD : MD;
    }
}
