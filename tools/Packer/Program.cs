using Spindrift.Tools;

if (args.Length != 6)
{
    Console.Error.WriteLine("usage: Packer SYSTEM VERSION PUBLISHED SHEETMAKER PACKAGES FOLDER");
    return 2;
}
var (system, version, published, sheetMaker, packages, folder) = (args[0], args[1], args[2], args[3], args[4], args[5]);
try
{
    // What the program consists of, and what its sheet was made from.
    string[] lists = [Path.Combine(published, "Spindrift.deps.json"), Path.Combine(sheetMaker, "obj", "project.assets.json")];
    var notices = ThirdParty.Notices(lists, packages);
    var path = Path.Combine(folder, $"Spindrift-{version}-{system}");
    Directory.CreateDirectory(folder);
    Archive.Write(path, isZip: system.StartsWith("win", StringComparison.Ordinal), Shipment.Of(system, version, published, notices));
    return 0;
}
catch (InvalidDataException e)
{
    Console.Error.WriteLine($"error PACK: {e.Message}");
    return 1;
}
