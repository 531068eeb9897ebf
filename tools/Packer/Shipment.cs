using System.Text;

namespace Spindrift.Tools;

/// <summary>What lies where in an archive: on top the program with its icon, and what it needs in a folder of its own.</summary>
static class Shipment
{
    internal static IEnumerable<PackedFile> Of(string system, string version, string published, string notices)
    {
        // Pack.props tells the program the way from one to the other.
        var (program, needs) = ("", "game/");
        yield return new("THIRD-PARTY.txt", Encoding.UTF8.GetBytes(notices));
        if (system.StartsWith("linux", StringComparison.Ordinal))
        {
            yield return new("add-to-menu.sh", Template("add-to-menu.sh"), IsProgram: true);
        }
        if (system.StartsWith("osx", StringComparison.Ordinal))
        {
            (program, needs) = ("Spindrift.app/Contents/MacOS/", "Spindrift.app/Contents/Resources/");
            var about = Encoding.UTF8.GetString(Template("Info.plist")).Replace("VERSION", version, StringComparison.Ordinal);
            yield return new("how-to-open.txt", Template("how-to-open.txt"));
            yield return new("Spindrift.app/Contents/Info.plist", Encoding.UTF8.GetBytes(about));
        }
        // Native code finds the rest beside itself.
        var isNative = !File.Exists(Path.Combine(published, "Spindrift.dll"));
        if (isNative) yield return new("Spindrift", [], Target: needs + "Spindrift");
        foreach (var path in Directory.EnumerateFiles(published, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.GetRelativePath(published, path).Replace('\\', '/');
            if (Path.GetExtension(name) is ".pdb" or ".dbg") continue;
            var isGame = name is "Spindrift" or "Spindrift.exe";
            yield return new((isGame && !isNative ? program : needs) + name, File.ReadAllBytes(path), isGame || name == "createdump");
        }
    }

    static byte[] Template(string name) => File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "templates", name));
}
