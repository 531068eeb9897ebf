/*
 * Packs the program for one system: it gathers the licence texts, then archives them with the
 * published files. The exit code is 2 for a wrong number of arguments and 1 for invalid data.
 */
using Spindrift.Tools;

if (args is not [var system, var version, var dependencies, var published, var sheetMaker, var packages, var folder])
{
    Console.Error.WriteLine("usage: Packer SYSTEM VERSION DEPENDENCIES PUBLISHED SHEETMAKER PACKAGES FOLDER");
    return 2;
}
try
{
    // What the program consists of, and what its sheet was made from.
    string[] lists = [dependencies, Path.Combine(sheetMaker, "obj", "project.assets.json")];
    var notices = ThirdParty.Notices(lists, packages);
    var path = Path.Combine(folder, $"Spindrift-{version}-{system}");
    Directory.CreateDirectory(folder);
    // Shipment.Of yields lazily, so the published files are read while the archive is being
    // written.
    Archive.Write(path, isZip: system.StartsWith("win", StringComparison.Ordinal), Shipment.Of(system, version, published, notices));
    return 0;
}
catch (InvalidDataException e)
{
    Console.Error.WriteLine($"error PACK: {e.Message}");
    return 1;
}
