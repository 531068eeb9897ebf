using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Bench;

/// <summary>
/// Bytes that the mean frame allocates while a popup with a countdown is open in the lobby and rewards of both kinds fly from it to
/// their counters: drawn currency and objects. As with a chest, they are credited and saved before they set out.
/// Frames in which any text on the screen changes do not count.
/// </summary>
sealed class PopupGarbage() : Figure("popup.garbage", "bytes")
{
    const int Claims = 10;

    readonly Painter _painter = new();
    Game? _game;
    GiftPopup? _popup;

    protected override double Round()
    {
        _game ??= Open();
        var labels = _game.Root.AllBelow<Label>(inactive: false);
        var texts = labels.ConvertAll(static label => label.Text);
        var (bytes, quiet, all) = (0L, 0, 0);
        for (var i = 0; i < Claims; i++)
        {
            GiftPopup.Credit();
            Await(_game, static () => !Saving.IsBusy);
            for (var flight = _popup!.Claim(); flight.IsBusy; all++)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                PlayFrame(_game);
                var made = GC.GetAllocatedBytesForCurrentThread() - before;
                if (!HasNews(labels, texts)) (bytes, quiet) = (bytes + made, quiet + 1);
            }
        }
        if (!_popup!.Object.Active || quiet == all || quiet < all / 4)
            throw new InvalidOperationException($"the popup was closed, still or restless: {quiet} of {all} frames were quiet");
        return (double)bytes / quiet;
    }

    internal static bool HasNews(List<Label> labels, List<string> texts)
    {
        var hasNews = false;
        for (var i = 0; i < labels.Count; i++) (hasNews, texts[i]) = (hasNews || texts[i] != labels[i].Text, labels[i].Text);
        return hasNews;
    }

    Game Open()
    {
        var game = BusyRun.Headless();
        Await(game, static () => LevelManager.Instance is { IsActive: true });
        var scenes = Resolver.Need<SceneLoaderManager>();
        scenes.LoadScene("LobbyContext");
        Await(game, () => !scenes.sceneLoading);
        PopupsList.Add<GiftPopup>();
        Popups.Open<GiftPopup>(popup => _popup = popup);
        Await(game, () => _popup != null);
        for (var i = 0; i < 60; i++) PlayFrame(game);
        return game;
    }

    void Await(Game game, Func<bool> condition)
    {
        var until = DateTime.UtcNow.AddMinutes(1);
        do PlayFrame(game);
        while (!condition() && DateTime.UtcNow < until);
        if (!condition()) throw new InvalidOperationException("the game did not get on within a minute");
    }

    void PlayFrame(Game game)
    {
        game.Step(1 / 60f);
        game.View.Fill(_painter);
    }

    sealed class GiftPopup : PlinthUIPopup
    {
        readonly SceneObject _gift = new TileFace { Frame = Palette.Saffron }.In(Box.Of(RewardCards.Width, RewardCards.Height),
            new Icon(Icons.Coin).At(46, 30, 160, 160), Kit.Type.Number(76).Lifted().Says("5").At(18, 210, 216, 88));

        internal static void Credit()
        {
            Resolver.Need<IUIFreezeResourceController>().FreezeAll();
            Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Coins, 5, save: true);
            Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Gems, 3, save: true);
        }

        /// <summary>Returns the flight that lasts longer.</summary>
        internal ToDestinationTween Claim()
        {
            Goods.Fly(_gift, (Currency.Coins, 5));
            var flight = ToDestinationTweenProvider.GetTween(Currency.Gems, FlightPresets.Hud)
                .SetStartPosition(_gift.WorldPosition).SetSpeed(1.2f);
            Run(flight.Run(unscaled: true, skipSetActive: false));
            return flight;
        }

        protected override SceneObject Layout() => new PanelFace().At(90, 500, 900, 900,
            UITrackingResourceView.Pill(Currency.Coins, 60, 40),
            UITrackingResourceView.Pill(Currency.Gems, 400, 40),
            Counter.Timer().At(340, 700).Countdown(static () => 3000 - Engine.Time.UnscaledNow),
            _gift);
    }
}
