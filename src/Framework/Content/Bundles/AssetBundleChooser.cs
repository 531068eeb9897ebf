using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Chooses the quality of the pictures that this machine gets.</summary>
public sealed class AssetBundleChooser : Singleton<AssetBundleChooser>
{
    public const string HD = "hd", MD = "md";

    /// <summary>With more memory than this a machine gets the sharp pictures.</summary>
    const int PlainUpToMB = 1700;

    /// <summary>The square of a diagonal of 5.5 inches.</summary>
    const float TabletAbove = 30.25f;

    /// <summary>Unless empty, it counts whatever the machine.</summary>
    public string forcedVariant = "";

    /// <summary>Chosen when first asked for. Setting it does not change the manager's active variant.</summary>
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
