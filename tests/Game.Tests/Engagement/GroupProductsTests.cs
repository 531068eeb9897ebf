/*
 * Moves a player between focus groups and watches the shop's products change with the group. All
 * launches of a test share one device storage and one studio, so a later launch shows what was
 * saved and what is asked of the server again. Switch waits for a move to finish, Price gives the
 * quick check, and Shelf writes the whole shop as text to prove that nothing else changed. Further
 * tests hold a move up with a popup, damage the server's answer or start the move from the
 * server's side.
 */
using System.Text.Json.Nodes;
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Engagement;
using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>Five tickets for the duel cost 60 gems, and 48 in the second group.</summary>
public sealed class GroupProductsTests : IDisposable
{
    const string Route = "/focus-group/2";

    readonly TestStudio _studio = new();
    /// <summary>
    /// Outlives the single game, so each Launch goes on with the same player and the same saved
    /// products.
    /// </summary>
    readonly MemoryStorage _device = new();
    TestGame? _game;

    /// <summary>
    /// Looked up afresh at each call, so the event handlers below record the price as it is at that
    /// very moment.
    /// </summary>
    static long Price => Products.Named("duel_tickets_5")!.GamePrice()!.Value.Amount;

    static bool AsksTheFilters => Products.Named("duel_tickets_5")!.modificationsBehaviour is FilteredProductModificationBehaviour;

    static FocusGroupController Groups => Resolver.Need<FocusGroupController>();

    /// <summary>
    /// Sorted text lines, so two shelves can be compared as a whole or by Except, whatever the
    /// order of the products.
    /// </summary>
    static string[] Shelf =>
    [
        .. Products.All.Select(static product => $"{product.Name} {product.title} {product.IsPricedInMoney()} {product.GamePrice()} "
            + string.Join(' ', product.modifications.Select(Text))).Order(),
    ];

    public void Dispose()
    {
        using (_studio) _game?.Dispose();
    }

    [Fact]
    public void Another_group_has_other_prices_also_offline_and_the_way_back_leaves_nothing_behind()
    {
        Launch();
        var before = Shelf;
        List<string> told = [];
        Groups.FocusGroupChanging += () => told.Add($"changing {Price}");
        Groups.FocusGroupChanged += () => told.Add($"changed {Price}");
        Switch("2");
        // FocusGroupChanging comes twice in one switch, before and after the prices are replaced;
        // by FocusGroupChanged the new price holds.
        Assert.Equal(["changing 60", "changing 48", "changed 48"], told);
        Assert.Equal(before.Length, Shelf.Length);
        Assert.All(Shelf.Except(before), static other => Assert.Contains("_tickets_", other));
        Assert.True(AsksTheFilters);

        Launch(isOnline: false);
        Assert.Equal((48, true), (Price, AsksTheFilters));
        Launch();
        // One request in all three launches: the later starts, offline or not, take the group's
        // set from the device.
        Assert.Single(_studio.Calls(Route), static call => call.Path == Route);
        Switch("1");
        Assert.Equal(before, Shelf);
    }

    [Fact]
    public void A_player_who_is_moved_at_the_login_has_the_products_in_the_first_lobby()
    {
        // The first launch creates the player whose record is then changed; the move itself
        // happens at the login of the second.
        Launch();
        _studio.With(BaseServerApiManager.Find<IAuthorizationServerApi>()!.UserId, static player => player.Record["nextFocusGroup"] = 2);
        Launch();
        Assert.Equal(48, Price);
    }

    [Fact]
    public void Nothing_changes_under_an_open_popup()
    {
        Launch();
        Popups.Open<RewardPopup>(static popup => popup.ObjectiveInit("duel_tickets_1", false));
        // Called directly and not through Switch, which waits for IsLoaded and would get no
        // further while the popup is open. After two seconds the update is still pending at the
        // old price, and closing the popup lets it through.
        Groups.SwitchFocusGroup("2");
        _studio.Play(_game!, 2);
        Assert.Equal((60, true), (Price, FocusGroupProductsUpdater.UpdatingInProgress));
        Resolver.Need<IPopupManager>().ClosePopups();
        _studio.Until(_game!, static () => Groups.IsLoaded);
        Assert.Equal(48, Price);
    }

    /// <summary>
    /// An answer without products changes nothing and is no error. The others are: an empty list,
    /// an entry that is no object, a doubled id, and a price modification that points to 9 while
    /// the one around it has the id 2.
    /// </summary>
    [Theory]
    [InlineData("{}", false)]
    [InlineData("""{"products":[]}""", true)]
    [InlineData("""{"products":[7]}""", true)]
    [InlineData("""{"products":[{"id":1,"name":"a"},{"id":1,"name":"b"}]}""", true)]
    [InlineData("""
        {"products":[{"id":1,"name":"duel_tickets_5","ingamePriceModifications":[{"id":2,"model_name":"resource","model_id":"HAR1",
        "field_name":"count","field_delta":-1,"ingame_price_modification":{"id":3,"product_id":1,"modification_id":9}}]}]}
        """, true)]
    public void A_damaged_set_leaves_the_shop_as_it_is_and_the_next_start_asks_again(string answer, bool isError)
    {
        _studio.Server.Routes.Add("GET", Route, (_, _) => JsonNode.Parse(answer));
        Launch();
        if (isError) _game!.Expect("Failed to update products");
        var before = Shelf;
        // A set that was refused must not be reported as a finished move, although Switch still
        // sees IsLoaded come true.
        Groups.FocusGroupChanged += static () => Assert.Fail("The move is not whole");
        Switch("2");
        Assert.Equal(before, Shelf);

        _game!.Dispose();
        // Set to null because this game is already disposed, and Launch would dispose of it again.
        _game = null;
        _studio.Replace();
        Launch();
        // No Switch is made after this start, so the test has to wait for the loader itself before
        // it reads the price.
        _studio.Until(_game!, static () => Resolver.Need<FocusGroupProductsLoader>().IsCompleted);
        Assert.Equal((48, true), (Price, Resolver.Need<FocusGroupProductsLoader>().IsCompletedSuccessfull));
    }

    [Fact]
    public void The_server_can_be_told_of_a_switch_by_a_form()
    {
        Launch();
        BaseServerApiManager.Find<CommonFocusGroupsServerApi>()!.ChangeFG(null, null, "2", "1");
        // Gives the request time to go out before Launch ends this game; the new group is then
        // read after the next login.
        _studio.Play(_game!, 0.2f);
        Launch();
        Assert.Equal(2, new FocusGroupProvider().GetCurrentFocusGroup());
    }

    static string Text(UDModification change) => $"{change.model_name_id}.{change.field_name}={change.field_value}+{change.field_delta}";

    void Switch(string group)
    {
        Groups.SwitchFocusGroup(group);
        _studio.Until(_game!, static () => Groups.IsLoaded);
        _studio.Play(_game!);
    }

    void Launch(bool isOnline = true)
    {
        _game?.Dispose();
        _game = _studio.Start(_device);
        CustomBuildSettings.Instance.offlineBuild = !isOnline;
        _studio.Load(_game, new SpindriftApp());
        _studio.Play(_game);
    }
}
