using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// Every colour of the game. What can be touched or won is warm and bright; obstacles and mere information are cold and dark.
/// </summary>
public static class Palette
{
    // The sea, from deep to shallow: the world, panels, outlines.
    public static readonly Color Abyss0 = Color.Hex("#020C12"), Abyss1 = Color.Hex("#05161F"), Abyss2 = Color.Hex("#0A2531"),
        Abyss3 = Color.Hex("#113745"), Abyss4 = Color.Hex("#1B4F5F"), Abyss5 = Color.Hex("#2C6E7E");

    /// <summary>For secondary texts and thin lines.</summary>
    public static readonly Color Foam = Color.Hex("#A9E4DE");

    /// <summary>For unimportant texts.</summary>
    public static readonly Color Mist = Color.Hex("#7FA9B2");

    public static readonly Color Black = Color.Black;

    // The lantern: the ball, texts, secondary buttons.
    public static readonly Color White = Color.White, Lamp = Color.Hex("#FFF4DE"), LampShade = Color.Hex("#EBD0A0"),
        LampDeep = Color.Hex("#B98F57");

    /// <summary>For text on light ground, normal and less important.</summary>
    public static readonly Color Ink = Color.Hex("#082230"), Ink2 = Color.Hex("#3F5C68");

    /// <summary>For main buttons, coins and income, from light to dark.</summary>
    public static readonly Color SaffronHi = Color.Hex("#FFDC7A"), Saffron = Color.Hex("#FFB52E"), SaffronLo = Color.Hex("#F58A14"),
        SaffronLip = Color.Hex("#9C4608");

    /// <summary>For damage, danger and badges, from light to dark.</summary>
    public static readonly Color CoralHi = Color.Hex("#FF9A84"), Coral = Color.Hex("#FF5F4E"), CoralLo = Color.Hex("#E2383F"),
        CoralLip = Color.Hex("#7E1528");

    /// <summary>For paying, gains and cash, from light to dark.</summary>
    public static readonly Color MintHi = Color.Hex("#8BF5CB"), Mint = Color.Hex("#2FD79B"), MintLo = Color.Hex("#0FA87C"),
        MintLip = Color.Hex("#045643");

    /// <summary>For ads and VIP, from light to dark.</summary>
    public static readonly Color VioletHi = Color.Hex("#C9B0FF"), Violet = Color.Hex("#9A70FF"), VioletLo = Color.Hex("#6D45E0"),
        VioletLip = Color.Hex("#361B86");

    /// <summary>For keys, from light to dark.</summary>
    public static readonly Color AzureHi = Color.Hex("#A6E6FF"), Azure = Color.Hex("#3DB8F5"), AzureLo = Color.Hex("#1683C9"),
        AzureLip = Color.Hex("#0A466F");

    /// <summary>For gems, from light to dark.</summary>
    public static readonly Color RoseHi = Color.Hex("#FFA9D2"), Rose = Color.Hex("#FF4F9A"), RoseLo = Color.Hex("#D4236F"),
        RoseLip = Color.Hex("#74103E");

    /// <summary>For locks, clasps and blades, from light to dark.</summary>
    public static readonly Color SteelHi = Color.Hex("#DCEEF0"), Steel = Color.Hex("#A9C6CE"), SteelLo = Color.Hex("#64909D");

    // For what cannot be used at the moment.
    public static readonly Color OffHi = Color.Hex("#39545E"), Off = Color.Hex("#2F4852"), OffLo = Color.Hex("#263C45"),
        OffLip = Color.Hex("#14262E"), OffText = Color.Hex("#9FB4BA");

    public static readonly Color PanelTop = Color.Hex("#14404F"), PanelBottom = Color.Hex("#0B2A37");

    /// <summary>The water around the rings, from their centre outwards.</summary>
    public static readonly Color SeaCentre = Color.Hex("#155264"), SeaMid = Color.Hex("#0C3545"), SeaOuter = Color.Hex("#07202C"),
        SeaEdge = Color.Hex("#030F16");

    /// <summary>The colour that distant rings fade into.</summary>
    public static readonly Color Depth = Color.Hex("#062230");

    /// <summary>Darkens what lies behind popups.</summary>
    public static readonly Color Dim = Color.Hex("#020C12BD");

    /// <summary>For a price that the player cannot pay.</summary>
    public static readonly Color NoMoney = Color.Hex("#FF6A6A");

    /// <summary>For a value that grew.</summary>
    public static readonly Color Gain = Color.Hex("#6BFF5A");

    /// <summary>Plain colours that are written inside texts, and the colours that replace them.</summary>
    public static readonly (Color Written, Color Shown)[] InTexts =
    [
        (Color.Hex("#FF0000"), Coral), (Color.Hex("#FFDB00"), SaffronHi), (Color.Hex("#39FF00"), Gain),
    ];

    /// <summary>The colour that replaces a plain one written inside a text.</summary>
    public static Color InText(Color written)
    {
        foreach (var (plain, shown) in InTexts)
            if (plain == written) return shown;
        return written;
    }
}
