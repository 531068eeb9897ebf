/*
 * Turns the typed number into an index counted from 0 and passes it as text to the game's entry: 1
 * becomes "0" and 12 becomes "11".
 */
using System.Globalization;

namespace Spindrift.DebugTools;

/// <summary>Starts a level by its number, counted from 1.</summary>
public sealed class LevelStarter() : LevelTool("Start")
{
    public readonly InputField lvlInfoInputField = ToolParts.Field("1");

    protected override SceneObject[] Layout() => [Beside(lvlInfoInputField.Framed("Number"), ActionButton())];

    protected override IEnumerator Act() => StartLevels();

    IEnumerator StartLevels()
    {
        // Text that is not a whole number starts nothing.
        if (Number(lvlInfoInputField) is not { } number) yield break;
        Resolver.Need<IInGameEntry>().EnterInGame((number - 1).ToString(CultureInfo.InvariantCulture));
    }
}
