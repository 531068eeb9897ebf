/*
 * Writes small tab-separated tables into a temporary folder, starts LanguageService on that folder
 * and checks which text, language or code comes out. Each test starts its own TestGame before the
 * service, and the tables must be complete before LanguageService.Start is called. The label test
 * also runs frames, since labels take their text from the scene's life and from language changes.
 * The last test needs neither game nor folder, only a settings object.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class LocalizationTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each case has a folder of its own and may
    /// add tables without disturbing the others.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public LocalizationTests()
    {
        // The two tables differ on purpose of the checks below: this one ends its lines with \r\n
        // and has a row filled in English alone, whose \\n is a backslash and an n in the file.
        File.WriteAllText(Path.Combine(_folder, "a.tsv"), "key\tEnglish\tRussian\tGerman\r\nhello\tHello\tПривет\tHallo\r\nlines\tone\\ntwo\t\t\r\n");
        // Here lines end with \n, Russian is missing and German is the second language instead of
        // the third, so columns have to be matched by their heading in each table.
        File.WriteAllText(Path.Combine(_folder, "b.tsv"), "key\tEnglish\tGerman\nbye\tBye\tTschüss\n");
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Texts_come_in_the_current_language_or_the_first_one()
    {
        using var game = TestGame.Start();
        // Before the service starts the answer is null; afterwards an unknown key comes back as
        // itself.
        Assert.Null(Localization.Get("hello"));
        LanguageService.Start(_folder);
        Assert.Equal("Hello", Localization.Get("hello"));
        var changes = 0;
        LanguageService.LanguageChanged += () => changes++;

        LanguageService.SetLanguage(SystemLanguage.German);
        // Setting the language that is already current must not raise the event again, hence one
        // change for two calls.
        LanguageService.SetLanguage(SystemLanguage.German);
        Assert.Equal(1, changes);
        Assert.Equal(["English", "Russian", "German"], Localization.knownLanguages);
        Assert.Equal(("Hallo", "Tschüss"), (Localization.Get("hello"), Localization.Get("bye")));
        // The German cell of this row is empty, so the English text is used, and its written \n
        // has become a real line break.
        Assert.Equal("one\ntwo", Localization.Get("lines"));
        Assert.Equal("unknown", Localization.Get("unknown"));
        Assert.True(Localization.Exists("hello"));
        Assert.False(Localization.Exists("unknown"));

        LanguageService.SetLanguage(SystemLanguage.Russian);
        // "bye" stands in the table without a Russian column, so it falls back to the first
        // language, English.
        Assert.Equal(("Привет", "Bye"), (Localization.Get("hello"), Localization.Get("bye")));
    }

    [Theory]
    [InlineData("de", null, SystemLanguage.German)]
    [InlineData("es", null, SystemLanguage.English)]
    [InlineData("de", SystemLanguage.Russian, SystemLanguage.Russian)]
    public void The_first_language_is_the_devices_until_the_player_chooses(string device, SystemLanguage? chosen, SystemLanguage expected)
    {
        // The storage is shared by both launches while the game is made anew, so the second launch
        // sees only what the first one saved.
        var storage = new MemoryStorage();
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = TestGame.Start(new Devices { Storage = storage, Machine = new PlainMachine { Language = device } });
            LanguageService.Start(_folder);
            // The choice is made in the first launch alone. In the third row the second launch
            // must therefore give Russian from the storage, although the device says German. "es"
            // has no column in the tables and ends in English.
            if (launch == 0 && chosen is { } language) LanguageService.SetLanguage(language);
            Assert.Equal(expected, LanguageService.Current);
        }
    }

    [Theory]
    [InlineData("en-US", SystemLanguage.English, "en")]
    [InlineData("jp", SystemLanguage.Japanese, "jp")]
    [InlineData("ja", SystemLanguage.English, "en")]
    [InlineData("vi", SystemLanguage.Vietnamese, "vi")]
    [InlineData("", SystemLanguage.English, "en")]
    public void Languages_have_codes(string code, SystemLanguage language, string own)
    {
        Assert.Equal(language, LocalizationHelper.GetLanguage(code));
        // The way back gives the short code: "en-US" is read as English, which is written "en". A
        // code that is not known, such as "ja" here, or an empty one counts as English.
        Assert.Equal(own, LocalizationHelper.GetISO(language));
        Assert.Null(LocalizationHelper.GetISO(SystemLanguage.Unknown));
    }

    [Fact]
    public void Labels_show_their_key_in_the_players_language()
    {
        using var game = TestGame.Start();
        File.WriteAllLines(Path.Combine(_folder, "c.tsv"),
            ["key\tEnglish\tGerman", "level\tLevel {0}\tStufe {0}", "bad\t{3}\t{3}", "msg1\tone\t", "msg2\ttwo\t"]);
        LanguageService.Start(_folder);
        var (plain, filled) = (new UILocalize { key = "hello" }, new UILocalize());
        var filler = new GapReplacerUILocalize { iLocalizeValuesProvider = new SceneObject { new Seven() } };
        // The third object has no Label beside its UILocalize. After the first frame only two
        // UILocalize are found, even among inactive ones, so that one is gone.
        var home = game.Add(new SceneObject
        {
            new SceneObject { new Label { Text = "old" }, plain },
            new SceneObject { new Label(), filled, filler },
            new SceneObject { new UILocalize() },
        });
        // Setting up the scene does not touch the text yet; the key is applied in the next frame.
        Assert.Equal("old", Text(plain));
        filled.SetKey("level");
        game.Step();
        Assert.Equal(("Hello", "Level 7"), (Text(plain), Text(filled)));
        Assert.Equal(2, home.AllBelow<UILocalize>(inactive: true).Count);

        // While its object is inactive the label keeps "Hello" through a new key and a new
        // language. Both take effect together when it is activated, without another frame.
        plain.Object.ActiveSelf = false;
        plain.SetKey("bye");
        LanguageService.SetLanguage(SystemLanguage.German);
        Assert.Equal(("Hello", "Stufe 7"), (Text(plain), Text(filled)));
        plain.Object.ActiveSelf = true;
        Assert.Equal("Tschüss", Text(plain));
        // The provider gives one value, so {3} has nothing to refer to; the text is then shown
        // unfilled instead of failing.
        filled.SetKey("bad");
        Assert.Equal("{3}", Text(filled));
        // The variations are the keys made of the name and a number, msg1 and msg2, found although
        // the case differs.
        Assert.Equal(["one", "two"], LocalizationHelper.GetVariations("Msg"));

        static string Text(UILocalize label) => label.Object.Get<Label>()!.Text;
    }

    sealed class Seven : Component, ILocalizeValuesProvider
    {
        public object[] Get() => [7];
    }

    [Fact]
    public void The_texts_are_named_by_their_place_in_the_resources()
    {
        var settings = new LocalizationSettings { localizationFilePath = "Assets/Resources/Texts/loc.csv" };
        // The name is the path below Resources without its extension. A path outside that folder
        // has no such name, and reading the property throws.
        Assert.Equal("Texts/loc", settings.LocalizationFileName);
        settings.localizationFilePath = "Assets/loc.csv";
        Assert.Throws<InvalidOperationException>(() => settings.LocalizationFileName);
    }
}
