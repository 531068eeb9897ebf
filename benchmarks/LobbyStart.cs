namespace Spindrift.Bench;

/// <summary>From the start of the process until the lobby takes a touch, with a month-old save, compared with an empty window.</summary>
sealed class LobbyStart(string[] programs) : Figure("start.lobby", "ratio")
{
    protected override double Round()
    {
        if (programs is not [var game, var empty]) throw new InvalidOperationException("start it with ./bench");
        var data = VeteranSave.Folder;
        return Time(1, _ => FirstFrame.Run(game, data, "--until", "loaded", "--seed", "1", "--size", "540x960"))
            / Time(1, _ => FirstFrame.Run(empty, null));
    }
}
