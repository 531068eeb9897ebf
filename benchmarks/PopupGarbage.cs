using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Kit;
using Spindrift.Lobby;

namespace Spindrift.Bench;

/// <summary>
/// Bytes that the mean frame allocates while a popup with a countdown is open in the lobby and rewards of both kinds fly from it to
/// their counters: drawn currency and objects. As with a chest, they are credited and saved before they set out.
/// Frames in which any text on the screen changes do not count.
/// </summary>
sealed class PopupGarbage() : Figure("popup.garbage", "bytes")
{
    const int Claims = 10;

    HeadlessGame? _game;
    GiftPopup? _popup;

    protected override double Round()
    {
        _game ??= Open();
        var texts = new TextWatch(_game.Game.Root);
        var (bytes, quiet, all) = (0L, 0, 0);
        for (var i = 0; i < Claims; i++)
        {
            GiftPopup.Credit();
            _game.Until(static () => !Saving.IsBusy);
            for (var flight = _popup!.Claim(); flight.IsBusy; all++)
            {
                var made = _game.WeighFrame();
                if (!texts.HasNews()) (bytes, quiet) = (bytes + made, quiet + 1);
            }
        }
        if (!_popup!.Object.Active || quiet == all || quiet < all / 4)
            throw new InvalidOperationException($"the popup was closed, still or restless: {quiet} of {all} frames were quiet");
        return (double)bytes / quiet;
    }

    HeadlessGame Open()
    {
        var game = new HeadlessGame();
        game.Until(static () => LevelManager.Instance is { IsActive: true });
        var scenes = Resolver.Need<SceneLoaderManager>();
        scenes.LoadScene(LobbyContext.Name);
        game.Until(() => !scenes.sceneLoading);
        PopupsList.Add<GiftPopup>();
        Popups.Open<GiftPopup>(popup => _popup = popup);
        game.Until(() => _popup != null);
        game.PlayFrames(60);
        return game;
    }

    sealed class GiftPopup : PlinthUIPopup
    {
        readonly SceneObject _gift = new TileFace { Frame = Palette.Saffron }.In(Box.Of(RewardCards.Width, RewardCards.Height),
            new Icon(Icons.Coin).At(46, 30, 160, 160), Kit.Fonts.Number(76).Lifted().Says("5").At(18, 210, 216, 88));

        internal static void Credit()
        {
            Resolver.Need<IUIFreezeResourceController>().FreezeAll();
            Resolver.Need<IGlobalVariables>().For("gift").AddCurrency(Currency.Coins, 5, save: true);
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
