/*
 * Runs purchases through the Stripe billing provider, with this class as the checkout page and a
 * TestStudio server answering its requests. A purchase calls StartCheckout, which later reports a
 * session to StripeWebGLBridge; the game then has that session verified by the server and grants
 * what was paid. The routes read _session, _verified and _unredeemed at the time of each request,
 * so a test can set them after the constructor has run. Prices must have arrived before a
 * purchase, which Launch ensures by waiting for the provider.
 */
using System.Text.Json.Nodes;
using Spindrift.App;
using Spindrift.Outside;
using Spindrift.Shop;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

/// <summary>The checkout of a game in a browser, with a scripted page and server.</summary>
public sealed class WebCheckoutTests : IDisposable, ICheckoutPage
{
    /// <summary>
    /// The space in the id makes the tests fail if the session is not escaped properly on its way
    /// into the query.
    /// </summary>
    const string Paid = """{ "id": "s 1", "line_items": [{ "price": "p1" }], "payment_status": "paid" }""";

    readonly TestStudio _studio = new();
    string _session = "s 1", _unredeemed = "[]";
    string? _verified = Paid;

    public WebCheckoutTests()
    {
        var routes = _studio.Server.Routes;
        routes.Add("GET", "/stripe/prices", static (_, _) => JsonNode.Parse("""
            { "gold_pack_1": { "price": "1.09", "currency": "EUR", "price_id": "p1" },
              "gold_pack_2": { "price": "3.29", "currency": "EUR", "price_id": "p2" } }
            """));
        routes.Add("GET", "/stripe/redeem-purchases", (_, _) => JsonNode.Parse(_unredeemed));
        // An unknown session or a null answer is refused with status 400, as a failed
        // verification.
        routes.Add("GET", "/stripe/verify-checkout", (call, _) => call.Query["session_id"] == _session && _verified != null
            ? JsonNode.Parse(_verified)
            : throw new Refusal(400, "bad request", "No such session"));
    }

    public void Dispose() => _studio.Dispose();

    /// <summary>
    /// In the second case the session paid for p1 while gold_pack_2 was asked for: that purchase
    /// fails, but the 80 gems of gold_pack_1 are still granted. A product without a price, an
    /// unpaid session, an unknown price or two line items grant nothing.
    /// </summary>
    [Theory]
    [InlineData("gold_pack_1", "s 1", Paid, true, 80)]
    [InlineData("gold_pack_2", "s 1", Paid, false, 80)]
    [InlineData("gold_pack_3", "s 1", Paid, false, 0)]
    [InlineData("gold_pack_1", "", Paid, false, 0)]
    [InlineData("gold_pack_1", "s 1", null, false, 0)]
    [InlineData("gold_pack_1", "s 1", """{ "line_items": [{ "price": "p1" }], "payment_status": "unpaid" }""", false, 0)]
    [InlineData("gold_pack_1", "s 1", """{ "line_items": [{ "price": "p9" }], "payment_status": "paid" }""", false, 0)]
    [InlineData("gold_pack_1", "s 1", """{ "line_items": [{ "price": "p1" }, { "price": "p1" }], "payment_status": "paid" }""", false, 0)]
    public void The_player_gets_what_the_server_calls_paid_and_always_an_answer(
        string product, string session, string? verified, bool isBought, long gems)
    {
        (_session, _verified) = (session, verified);
        using var game = Launch(new MemoryStorage());
        // The rejected sessions log this error, which would otherwise fail the test.
        game.Allow("Wrong data from stripe");
        var answers = Buy(product);
        _studio.Until(game, () => answers.Count > 0);
        _studio.Play(game, 1);
        // Exactly one answer must come, and the screen must not stay locked after a failure
        // either.
        Assert.Equal((isBought, gems, false), (Assert.Single(answers).success, Gems, IsLocked));
    }

    [Fact]
    public void Prices_are_asked_for_until_they_come_and_a_session_that_is_handed_out_twice_is_granted_once()
    {
        var device = new MemoryStorage();
        // The server hands out the same paid session at both launches. The device's storage is
        // shared between them, so the second launch must recognise it: 80 gems, not 160.
        _unredeemed = $"[{Paid}]";
        // A failed price request must be repeated, or Launch would wait in vain for the provider.
        _studio.Faults.Add("/stripe/prices", Fault.ServerError);
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = Launch(device);
            _studio.Play(game, 1);
            Assert.Equal((80, "1.09 EUR"), (Gems, Billing.PriceTextOf(Products.Named("gold_pack_1")!)));
        }
    }

    /// <summary>
    /// Answers after a delay, as a real page would, by the message that the bridge object receives
    /// from the browser.
    /// </summary>
    void ICheckoutPage.StartCheckout(string priceId) => CoroutineRunner.Instance!.DelayedCall(
        () => Find.First<StripeWebGLBridge>()!.Object.Send("OnPaymentComplete", _session), 2);

    TestGame Launch(IStorage device)
    {
        var game = _studio.Start(device);
        game.Allow("/stripe/");
        // The platform has to be chosen before the app loads, since loading sets up the billing
        // provider.
        CustomBuildSettings.Instance.billingPlatform = BillingModulePlatforms.Stripe;
        _studio.Load(game, new SpindriftApp { Scene = "purchases" }.Connect<ICheckoutPage>(this));
        _studio.Until(game, static () => Billing.IsInitializeProvider);
        return game;
    }
}
