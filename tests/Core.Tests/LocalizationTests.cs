using Spindrift.Core;

namespace Spindrift.Tests;

public sealed class LocalizationTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public LocalizationTests()
    {
        File.WriteAllText(Path.Combine(_folder, "a.tsv"), "key\tEnglish\tRussian\tGerman\r\nhello\tHello\tПривет\tHallo\r\nlines\tone\\ntwo\t\t\r\n");
        File.WriteAllText(Path.Combine(_folder, "b.tsv"), "key\tEnglish\tGerman\nbye\tBye\tTschüss\n");
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Texts_come_in_the_current_language_or_the_first_one()
    {
        using var game = TestGame.Start();
        Assert.Null(Localization.Get("hello"));
        LanguageService.Start(_folder);
        Assert.Equal("Hello", Localization.Get("hello"));
        var changes = 0;
        LanguageService.LanguageChanged += () => changes++;

        LanguageService.SetLanguage(SystemLanguage.German);
        LanguageService.SetLanguage(SystemLanguage.German);
        Assert.Equal(1, changes);
        Assert.Equal(["English", "Russian", "German"], Localization.knownLanguages);
        Assert.Equal(("Hallo", "Tschüss"), (Localization.Get("hello"), Localization.Get("bye")));
        Assert.Equal("one\ntwo", Localization.Get("lines"));
        Assert.Equal("unknown", Localization.Get("unknown"));
        Assert.True(Localization.Exists("hello"));
        Assert.False(Localization.Exists("unknown"));

        LanguageService.SetLanguage(SystemLanguage.Russian);
        Assert.Equal(("Привет", "Bye"), (Localization.Get("hello"), Localization.Get("bye")));
    }

    [Theory]
    [InlineData("de", null, SystemLanguage.German)]
    [InlineData("es", null, SystemLanguage.English)]
    [InlineData("de", SystemLanguage.Russian, SystemLanguage.Russian)]
    public void The_first_language_is_the_devices_until_the_player_chooses(string device, SystemLanguage? chosen, SystemLanguage expected)
    {
        var storage = new MemoryStorage();
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = TestGame.Start(new Devices { Storage = storage, Machine = new PlainMachine { Language = device } });
            LanguageService.Start(_folder);
            if (launch == 0 && chosen is { } language) LanguageService.SetLanguage(language);
            Assert.Equal(expected, LanguageService.Current);
        }
    }
}
