namespace Spindrift.Lobby;

/// <summary>What stands around the pages: the header, the bar, and the columns at both sides.</summary>
public static class LobbyFrame
{
    /// <summary>The pill of a currency, as the header has it. It is as wide as its number: put it into a row.</summary>
    public static SceneObject Counter(string currency)
    {
        var counter = new Counter(CurrencyIcons.Of(currency));
        if (currency == Currency.Keys)
            return HudScene.Keys(Box.From(0, 0, counter.Height), new KeyFieldCounter { m_currency = currency, m_counter = counter });
        return counter.At(0, 0).With(new VornelFieldCurrencyCounter { m_currency = currency, m_counter = counter });
    }

    /// <summary>Once the features have added what is theirs.</summary>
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
