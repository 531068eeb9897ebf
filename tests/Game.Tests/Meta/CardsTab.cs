using System.Numerics;
using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Tests;

/// <summary>The real lobby with its Cards tab, touched as a player does.</summary>
sealed class CardsTab : IDisposable
{
    readonly ScriptedInput _input = new();
    readonly Kills? _kills;

    /// <param name="scene">The lobby, or one of the gallery that opens the tab by itself.</param>
    public CardsTab(string scene = LobbyContext.Name, Kills? kills = null)
    {
        _kills = kills;
        Game = TestGame.Start(new Devices { Input = _input, Storage = kills?.Storage ?? (IStorage)new MemoryStorage() });
        Assert.True(new SpindriftApp { Scene = scene }.BeginAndLoad());
        Play(1.5f);
    }

    public TestGame Game { get; }

    public CardsManager Cards => CardsManager.Instance!;

    public BarWindowPowerups Page => BarWindowPowerups.Instance!;

    public CardInfoWindow Window => CardInfoWindow.Instance!;

    public TabButton Tab => BarController.Instance![LobbyTab.Cards];

    public CardStanding this[string name] => Cards.Standing(IndexOf(name));

    public int IndexOf(string name) => Array.FindIndex(Cards.configCards, config => config.cardName == name);

    /// <summary>Gives or takes copies, as a chest would, until there are so many.</summary>
    public void Own(string name, int copies)
    {
        Cards.AddCard(IndexOf(name), copies - this[name].Copies);
        Cards.SaveCard();
        Play(0.1f);
    }

    public void Tap(Component? target, float thenPlay = 0.8f) => Tap(target!.Object.Box!.OnScreen.Centre, thenPlay);

    public void Tap(string text) => Tap(Button(text));

    public void Tap(Vector2 pixel, float thenPlay = 0.8f)
    {
        _input.Touch(pixel, TouchPhase.Began);
        Play(TestGame.Frame);
        _input.Touch(pixel, TouchPhase.Ended);
        Play(thenPlay);
    }

    public PushButton? Button(string text) => Find.All<PushButton>().Find(button => button.Text.StartsWith(text, StringComparison.Ordinal));

    /// <summary>What can be read on something, from first to last.</summary>
    public string Texts(Component on) =>
        string.Join('|', on.Object.AllBelow<Label>(inactive: false).Select(static label => label.Text).Where(static text => text != ""));

    public void Play(float seconds)
    {
        if (_kills is null) Game.Play(seconds);
        else _kills.Play(Game, seconds);
    }

    public void Dispose() => Game.Dispose();
}
