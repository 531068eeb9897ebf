/*
 * Checks the ball against rings: bounces, critical hits, card abilities, a duel's second ball, and
 * that nothing leaks through a closed ring. Most tests do not wait for a collision but call
 * ContactEntered with a made-up contact at the top of the first ring, then read the speed or the
 * ring's HP. Stats such as speed and critical chance are static in GameManager and shared by all
 * balls, while bonuses from cards belong to one ball. The long test at the end leaves the
 * collisions to the physics.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class BallTests
{
    [Theory]
    [InlineData(2, 2.5f)]
    [InlineData(7.3f, 7.5f)]
    [InlineData(12, 7.5f)]
    public void A_bounce_speeds_the_ball_up_to_its_cap(float before, float after)
    {
        using var play = new Play();
        play.Start(Play.Rings(1));
        var body = play.Ball.Object.Get<Body>()!;
        // The ball already moves down, away from the contact above it, so the bounce keeps the
        // direction and changes just the speed.
        body.Velocity = new Vector2(0, -before);
        play.Ball.ContactEntered(new Contact(play.Run.Rings[0].Object.Get<EdgeCollider>()!, new Vector2(0, 3), new Vector2(0, -1)));
        // The cap also works downwards: a ball that comes with 12 leaves with 7.5.
        Assert.Equal(new Vector2(0, -after), body.Velocity);
        Assert.Equal(999, play.Run.Rings[0].HP);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 1000, 1000)]
    [InlineData(37.5f, 330, 430)]
    public void Critical_hits_come_as_often_as_the_chance_says(float chance, int fewest, int most)
    {
        using var play = new Play();
        play.Start(Play.Ring(hp: 1e6));
        (GameManager.s_critChance, GameManager.s_critFactor) = (chance, 2);
        var ring = play.Run.Rings[0];
        for (var i = 0; i < 1000; i++)
            play.Ball.ContactEntered(new Contact(ring.Object.Get<EdgeCollider>()!, new Vector2(0, 3), new Vector2(0, -1)));
        // Each hit takes 1 and a critical one 2, so what is lost beyond 1000 is the number of
        // critical hits. A chance of 37.5 makes about 375, and the range leaves room for luck.
        Assert.InRange(1e6 - ring.HP - 1000, fewest, most);
    }

    [Fact]
    public void A_ball_outside_of_all_rings_comes_back()
    {
        using var play = new Play();
        play.Start(Play.Rings(2));
        // Ends the run, then brings back one ring and the ball by hand, so that no run logic has a
        // say in what follows.
        play.Run.StopLevelSilently();
        play.Run.Rings[0].Active(true);
        play.Ball.Activate(true);
        var body = play.Ball.Object.Get<Body>()!;
        play.Ball.SetPosition(0, 8);
        body.Velocity = new Vector2(1, 5);
        play.Game.Step();
        // One step puts the ball back inside the ring and turns the outward part of its velocity;
        // the sideways part stays.
        Assert.Equal((3.5f, new Vector2(1, -5)), (play.Ball.Position.Y, body.Velocity));
    }

    [Fact]
    public void Abilities_stack_and_one_that_fails_harms_nobody()
    {
        using var play = new Play();
        // Announces the error that the failing ability will log, which would otherwise count
        // against the test.
        play.Game.Expect("broken");
        var bounces = 0;
        // A card's id is its index here: 0 makes the one that throws, 1 the one that counts.
        play.Ball.m_cardAbilities = 
        [
            () => new SceneObject("Bad") { new Bad() },
            () => new SceneObject("Good") { new Counting { Bounced = () => bounces++ } },
        ];
        play.Start(Play.Rings(2));
        foreach (var id in (int[])[0, 1])
            play.Run.AddCardAbility(new OfferCard { cardConfig = new CardConfig { cardID = id, cardSlot = UpgradeOfferCardSlot.BALL } });
        var look = play.Ball.Object.Get<BallLook>()!;
        var good = play.Ball.Object.Find("Good")!;
        // A ball card hides the ball's own look. The second ability is drawn at 0.75 of the size
        // and with an order of 10.
        Assert.Equal((false, 0.75f, 10), (look.Enabled, good.Scale.X, good.Get<Counting>()!.Order));

        play.Ball.UpdatePlayerPowerBonus(50, 0, 0);
        play.Ball.ContactEntered(new Contact(play.Run.Rings[0].Object.Get<EdgeCollider>()!, new Vector2(0, 3), new Vector2(0, -1)));
        play.Game.Step();
        // The failing ability comes first, yet the other one still gets its bounce, and the ring
        // loses 1 * 1.5.
        Assert.Equal((1, 1000 - 1.5), (bounces, play.Run.Rings[0].HP));
        Assert.True(play.Run.IsActive);

        play.Start(Play.Rings(2));
        // A new run forgets the cards and their bonus and gives the ball its own look back.
        Assert.Equal((true, 1, false), (look.Enabled, GameManager.SDamage, play.Run.HasCardAbility(1)));
    }

    [Fact]
    public void A_rival_s_ball_keeps_its_cards_to_itself()
    {
        using var play = new Play();
        play.Start(Play.Rings(1));
        var bot = new PlayerController { IsDuelBot = true, DuelBotFixedDamage = 10 };
        play.Game.Add(new SceneObject("Bot") { new CircleCollider(), new Body(), bot });
        bot.InitializeAsDuelBot(play.Run);
        play.Ball.UpdatePlayerPowerBonus(50, 0, 0);
        bot.UpdatePlayerPowerBonus(20, 0, 0);
        // Each bonus is a percentage of its own ball's damage: 1 * 1.5 for the player and 10 * 1.2
        // for the rival.
        Assert.Equal((1.5f, 12), (play.Ball.BaseDamage, bot.BaseDamage));
        bot.ResetCardAbilities();
        Assert.Equal((1.5f, 10), (play.Ball.BaseDamage, bot.BaseDamage));
        bot.ContactEntered(new Contact(play.Run.Rings[0].Object.Get<EdgeCollider>()!, new Vector2(0, 3), new Vector2(0, -1)));
        // The rival's hit takes its fixed 10 and earns the player no coins.
        Assert.Equal((990, 0), (play.Run.Rings[0].HP, play.World.GetCurrency(Currency.Coins)));
    }

    /// <summary>Nothing but a leak can count as an escape here: the rings have no opening.</summary>
    [Theory]
    [InlineData(1, 7.5f)]
    [InlineData(2, 15)]
    public void The_ball_never_leaves_through_a_closed_ring(int seed, float speed)
    {
        using var play = new Play(seed);
        GameManager.s_speed = speed;
        // The hardest field for the physics: six rings that turn against each other and shrink at
        // different speeds, with HP too high to be broken by hits. The innermost is also a bomb.
        play.Build([.. Enumerable.Range(0, 6).Select(i => new RingModel
        {
            hp = 1e9, gapSize = 0, scale = 2 + i * 0.5f, segments = 80, useRotate = true, rotateSpeed = i % 2 == 0 ? 90 : -90,
            useDecreaseScale = true, decreaseSpeed = 0.1f + 0.02f * i, isBomb = i == 0, boomTime = 6,
        })]);
        for (var minute = 0; minute < 10; minute++)
        {
            play.Game.Play(60);
            // Brings the run back if it was lost in that minute, so the ten minutes are played to
            // the end.
            play.Run.ContinueWithRevive();
        }
        Assert.Equal(0, play.Run.RingsPassed);
        Assert.DoesNotContain("escape_performed", play.World.Events.Keys);
        Assert.Empty(play.Game.Log);
    }

    sealed class Bad : CardAbility
    {
        /// <summary>
        /// Throws in the update as well as in the bounce, so both ways into an ability are covered.
        /// </summary>
        public override void OnUpdate() => throw new InvalidOperationException("broken");

        public override void OnBounce(SceneObject other) => throw new InvalidOperationException("broken");
    }

    sealed class Counting : CardAbility
    {
        /// <summary>
        /// Runs on each bounce; being required, it has to be given when the ability is made.
        /// </summary>
        public required Action Bounced;

        public int Order { get; private set; }

        public override void OnBounce(SceneObject other) => Bounced();

        public override void SetOrder(int order) => Order = order;
    }
}
