namespace Spindrift.Lobby;

/// <summary>Builds what surrounds the pages of the lobby: the header, the tab bar, and the columns at both sides.</summary>
public static class LobbyFrame
{
    /// <summary>Builds a counter for a currency, as in the header. It is as wide as its number, so put it into a row.</summary>
    public static SceneObject Counter(string currency)
    {
        var counter = new Counter(CurrencyIcons.Of(currency));
        if (currency == Currency.Keys)
            return HudScene.Keys(Box.From(0, 0, counter.Height), new KeyFieldCounter { m_currency = currency, m_counter = counter });
        return counter.At(0, 0).With(new VornelFieldCurrencyCounter { m_currency = currency, m_counter = counter });
    }

    /// <summary>Builds the frame. Must be called after the features have added their objects.</summary>
    internal static void Furnish(LobbyLayers lobby)
    {
        var coins = OnTop(Currency.Coins).With(new Lobby.CoinInfoBlob());
        var counters = new Row { Spacing = 20 }
            .In(Box.From(38, 30, 68), coins, OnTop(Currency.Gems), OnTop(Currency.Keys)).Named("RubyFactor");
        var windows = new BarWindowController(lobby, counters, lobby.Corner);
        lobby.Tabs.Add(windows);
        lobby.Frame.Add([new SceneObject("UILayerElements", Edges.Upper()) { counters, lobby.Corner }, BarController.Build(windows)]);
        lobby.Sides.Add(new CanvasGroup());
        lobby.Sides.Add(new SceneObject("Columns", Edges.Upper())
        {
            SideColumn.Build(lobby, LobbySide.Left), SideColumn.Build(lobby, LobbySide.Right),
        });
    }

    static SceneObject OnTop(string currency)
    {
        var item = new PanelItemView { location = PanelItemLocation.Top, viewName = currency };
        return Counter(currency).Named(currency).OnPanel(item).With(new PanelItemAnimatableBehaviour { item = item });
    }
}
