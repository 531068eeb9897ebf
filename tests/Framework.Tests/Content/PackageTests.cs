/*
 * Checks the package format that AssetBundlePackagePacker writes and unpacks, first byte by byte
 * and then against names and bytes that must do no harm. Package builds a small package in memory
 * with one bundle whose content is "content", and Unpack writes such bytes to the game's folder
 * and unpacks them into Into. The tests then look at which files exist and what they hold. Names
 * and content may be changed freely only together with the lengths and checksum that go with them.
 */
using System.IO.Hashing;

namespace Spindrift.Tests;

public sealed class PackageTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    string Home => _game.Game.Devices.Machine.WritableFolder;

    /// <summary>
    /// Two folders below Home, so a file that climbs one level out of it still lands where a search
    /// of Home finds it.
    /// </summary>
    string Into => Path.Combine(Home, "deep", "bundles");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_package_has_the_agreed_bytes_and_unpacks_from_inside_a_larger_file()
    {
        var manifest = new BundleManifest();
        manifest.Add("ü.hd", "ab", []);
        manifest.Add("none", "cd", []);
        File.WriteAllText(Path.Combine(Home, "ü.hd"), "123456789");
        File.WriteAllText(Path.Combine(Home, "none"), "");
        var package = Path.Combine(Home, "package");
        new AssetBundlePackagePacker().PackBundles([Path.Combine(Home, "ü.hd"), Path.Combine(Home, "none")], package, manifest);

        var bytes = File.ReadAllBytes(package);
        // A count of 2, then the offsets of the two entries. The first entry starts at 20 = 4 + 8
        // + 8. Its own header takes 35 bytes, as "ü.hd" is 5 bytes in UTF-8, and 9 bytes of
        // content follow, so the second starts at 20 + 35 + 9 = 64.
        byte[] start =
        [
            2, 0, 0, 0, 20, 0, 0, 0, 0, 0, 0, 0, 64, 0, 0, 0, 0, 0, 0, 0,
            5, 0, 0, 0, .. "ü.hd"u8, 9, 0, 0, 0, 0, 0, 0, 0, 2, 0, 0, 0, .. "ab"u8, 8, 0, 0, 0, .. "CBF43926123456789"u8,
        ];
        Assert.Equal(start, bytes[..64]);

        // The offsets in a package count from its own start, so 77 bytes before it and 3 after it
        // must make no difference.
        File.WriteAllBytes(package, [.. new byte[77], .. bytes, 1, 2, 3]);
        new AssetBundlePackagePacker().UnpackBundles(new AssetLocation(package, 77), Into, "package");
        Assert.Equal(["123456789", ""], ((string[])["ü.hd_ab", "none_cd"]).Select(name => File.ReadAllText(Path.Combine(Into, name))));
    }

    [Theory]
    [InlineData("../out", "ab")]
    [InlineData("..\\out", "ab")]
    [InlineData("/out", "ab")]
    [InlineData("C:out", "ab")]
    [InlineData("ui", "ab/../../out")]
    [InlineData("ui\0", "ab")]
    public void A_name_that_leads_out_is_refused(string name, string hash)
    {
        Assert.Throws<InvalidDataException>(() => Unpack(Package(name, hash)));
        // The search takes in subfolders but lists files alone, so an empty folder left by the
        // refused attempt does not count.
        Assert.Equal(["package"], Directory.GetFiles(Home, "*", SearchOption.AllDirectories).Select(Path.GetFileName));
    }

    [Fact]
    public void No_cut_no_wrong_byte_and_no_web_page_replaces_a_good_file()
    {
        var whole = Package("ui", "ab");
        var good = Path.Combine(Directory.CreateDirectory(Into).FullName, "ui_ab");
        File.WriteAllText(good, "good");
        // Each shorter beginning of the package, from no bytes up to one byte less than the whole.
        var cut = Enumerable.Range(0, whole.Length).Select(length => whole[..length]);
        // One copy for each position, with the top bit of that byte flipped.
        var altered = Enumerable.Range(0, whole.Length).Select(at => whole.Select((b, i) => (byte)(i == at ? b ^ 0x80 : b)).ToArray());
        foreach (var damaged in cut.Concat(altered).Append("<!DOCTYPE html><html>Sign in to use this network</html>"u8.ToArray()))
        {
            var fault = Record.Exception(() => Unpack(damaged));
            Assert.True(fault is null or IOException or InvalidDataException, $"{fault}");      // none: the damage made it another name
            Assert.Equal("good", File.ReadAllText(good));
        }
        // Damage to the name or hash may give a file of another name, but its content must still
        // be whole.
        Assert.All(Directory.GetFiles(Into).Except([good]), static file => Assert.Equal("content", File.ReadAllText(file)));
    }

    static byte[] Package(string name, string hash)
    {
        // The 7 is the length of "content" in bytes, and the checksum is its CRC-32 as eight
        // upper-case hex digits. Change the content and both must follow.
        var header = new AssetBundleHeader(name, 7, hash, $"{Crc32.HashToUInt32("content"u8):X8}");
        using var package = new MemoryStream();
        using var writer = new BinaryWriter(package);
        new AssetBundlePackageHeader([header]).WriteToStream(writer);
        header.WriteToStream(writer);
        writer.Write("content"u8);
        return package.ToArray();
    }

    void Unpack(byte[] package)
    {
        File.WriteAllBytes(Path.Combine(Home, "package"), package);
        new AssetBundlePackagePacker().UnpackBundles(Path.Combine(Home, "package"), Into);
    }
}
