using System.Text;
using System.Text.Json;
using System.Xml.Linq;

namespace Spindrift.Tools;

/// <summary>
/// The licence texts that have to go along with the packages in an archive: those that a package brings; else the common text of its
/// licence, below its line of copyright. Where a package tells less than it should, "licences" has the text under the package's name.
/// </summary>
static class ThirdParty
{
    /// <param name="lists">Documents of the build that name packages under "libraries".</param>
    /// <param name="packages">The folder in which this machine keeps packages.</param>
    internal static string Notices(IEnumerable<string> lists, string packages)
    {
        var owners = lists.SelectMany(ReadPackages).Distinct().Order(StringComparer.OrdinalIgnoreCase)
            .SelectMany(package => TextsOf(package, packages).Select(text => (Package: package, Text: text)))
            .GroupBy(static each => each.Text, static each => each.Package);
        var notices = new StringBuilder("Spindrift contains the following works of others, under these licences.\n");
        var line = new string('=', 80);
        foreach (var owner in owners) notices.Append($"\n{line}\n{string.Join('\n', owner).Replace('/', ' ')}\n{line}\n\n{owner.Key}\n");
        return notices.ToString();
    }

    /// <summary>Reads the names and versions of packages, such as "Raylib-cs/7.0.2".</summary>
    static IEnumerable<string> ReadPackages(string list)
    {
        const string Runtime = "runtimepack.";
        using var document = JsonDocument.Parse(File.ReadAllBytes(list));
        foreach (var library in document.RootElement.GetProperty("libraries").EnumerateObject())
        {
            if (library.Value.GetProperty("type").GetString() == "project") continue;
            yield return library.Name.StartsWith(Runtime, StringComparison.Ordinal) ? library.Name[Runtime.Length..] : library.Name;
        }
    }

    static IEnumerable<string> TextsOf(string package, string packages)
    {
        var (folder, name) = (Path.Combine(packages, package.ToLowerInvariant()), package[..package.IndexOf('/')]);
        if (!Directory.Exists(folder)) throw new InvalidDataException($"The licence of {package} was not found: there is no {folder}.");
        var own = Directory.EnumerateFiles(folder).Order(StringComparer.Ordinal)
            .ToLookup(static path => Path.GetFileNameWithoutExtension(path).ToUpperInvariant(), Read);
        yield return TryReadOurs(name) ?? own["LICENSE"].FirstOrDefault() ?? CommonText(package, folder);
        foreach (var notices in own["THIRD-PARTY-NOTICES"]) yield return notices;
    }

    static string CommonText(string package, string folder)
    {
        var description = XDocument.Load(Directory.EnumerateFiles(folder, "*.nuspec").Single());
        var about = description.Descendants().ToLookup(static each => each.Name.LocalName, static each => each.Value);
        var licences = about["license"].SelectMany(static either => either.Split(" OR "));
        var text = licences.Select(TryReadOurs).FirstOrDefault(static text => text != null)
            ?? throw new InvalidDataException($"{package} brings no licence text: put it into tools/Packer/licences.");
        return $"{about["copyright"].FirstOrDefault() ?? $"Copyright (c) {about["authors"].First()}"}\n\n{text}";
    }

    static string? TryReadOurs(string name)
    {
        var path = Path.Combine(AppContext.BaseDirectory, "licences", name + ".txt");
        return File.Exists(path) ? Read(path) : null;
    }

    static string Read(string path) => File.ReadAllText(path).ReplaceLineEndings("\n").Trim('\n') + "\n";
}
