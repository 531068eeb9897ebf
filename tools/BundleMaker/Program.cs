using Spindrift.Engine;
using Spindrift.Tools;

if (args.Length != 2)
{
    Console.Error.WriteLine("usage: BundleMaker CONTENT FOLDER");
    return 2;
}
using var game = new Game();        // the list of sources asks a game's clock when it was made
try
{
    BundleBuild.Run(args[0], args[1]);
    return 0;
}
catch (InvalidDataException e)
{
    Console.Error.WriteLine($"error: {e.Message}");
    return 1;
}
