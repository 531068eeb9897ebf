namespace Spindrift.Meta;

/// <summary>Shows what the prizes unlock: ball slots on the inner orbit, trail slots on the outer one, and stats at the sides.</summary>
sealed class WorkshopBall(IReadOnlyList<WorkshopPrize> prizes) : Component
{
    /// <summary>The places with the index of the prize that unlocks each.</summary>
    readonly List<(int Prize, SceneObject Locked, SceneObject Open)> _places = [];

    /// <summary>Unlocks the places of the reached prizes, optionally with an animation of the new ones.</summary>
    public void Show(int reached, bool pops)
    {
        foreach (var (prize, locked, open) in _places)
        {
            var isNew = prize < reached && !open.ActiveSelf;
            (locked.ActiveSelf, open.ActiveSelf) = (prize >= reached, prize < reached);
            if (isNew && pops) open.ScaleTo(1, 0.5f).From(1.8f).Ease(Ease.BackOut).Unscaled();
        }
    }

    protected override void Wake()
    {
        Object.Add(new RingsPicture(Orbits()) { Progress = 0.5f, Inner = 0.72f, BallRadius = 58, LineWidth = 9 }.At(277, 297, 526, 526));
        Slots(WorkshopGain.BallSlots, radius: 50, (540, 378), (690, 638), (390, 638));
        Slots(WorkshopGain.TrailSlots, radius: 30, (540, 810), (348, 448), (732, 448));
        Stat(WorkshopGain.CritChance, "workshop_crit_chance", 34, 398);
        Stat(WorkshopGain.CritFactor, "workshop_crit_factor", 34, 534);
        Stat(WorkshopGain.StartCash, "workshop_start_cash", 808, 398);
        Stat(WorkshopGain.CoinsPerRing, "workshop_coins_a_ring", 808, 534);
    }

    void Slots(WorkshopGain gain, float radius, params (float X, float Y)[] centres)
    {
        foreach (var (prize, (x, y)) in Giving(gain).Zip(centres))
        {
            Add(prize, isOpen => new TileFace
            {
                Radius = radius, Foot = 0, FrameWidth = isOpen ? 5 : 3, Frame = isOpen ? Palette.Saffron : Palette.Abyss5,
                Paint = isOpen ? new(Palette.Abyss5, Palette.Abyss3) : new(Palette.Abyss2, Palette.Abyss2),
                Glow = isOpen ? Palette.Saffron.Fade(0.35f) : Color.Clear,
            }.At(x - 50, y - 50, 100, 100,
                new Icon(isOpen ? prizes[prize].Icon : Icons.Lock).In(isOpen ? Box.Of(66, 66) : Box.Of(50, 50))));
        }
    }

    void Stat(WorkshopGain gain, string key, float x, float y)
    {
        foreach (var prize in Giving(gain))
        {
            Add(prize, isOpen => Ground(isOpen).At(x, y, 238, 106,
                new Icon(isOpen ? prizes[prize].Icon : Icons.Lock) { Color = Color.White.Fade(isOpen ? 1 : 0.6f) }
                    .In(Box.On(0, 0.5f, isOpen ? 62 : 50, isOpen ? 62 : 50, x: 42)),
                Fonts.Action(32, isOpen ? Palette.Foam : Palette.Mist).Says(align: TextAlign.Left).Shrinks(24).At(76, 10, 148, 38).Key(key),
                Fonts.Number(46, isOpen ? Palette.Lamp : Palette.Mist).Says(prizes[prize].Sign, TextAlign.Left).At(76, 42, 148, 56)));
        }

        static Component Ground(bool isOpen) =>
            isOpen ? new TileFace { Radius = 30, Foot = 0, Paint = new(Palette.Abyss4, Palette.Abyss2) } : WellFace.Locked();
    }

    void Add(int prize, Func<bool, SceneObject> make)
    {
        var (locked, open) = (make(false), make(true));
        open.ActiveSelf = false;
        _places.Add((prize, locked, open));
        Object.Add([locked, open]);
    }

    IEnumerable<int> Giving(WorkshopGain gain) => Enumerable.Range(0, prizes.Count).Where(i => prizes[i].Gain == gain);

    static RingModel[] Orbits()
    {
        var colors = new Gradient();
        colors.SetKeys([new(Color.Hex("#F03CF0"), 0), new(Color.Hex("#FF4D6D"), 0.4f), new(Color.Hex("#FF8A4C"), 0.9f)], [new(1, 0)]);
        return
        [
            new() { gapSize = 26, rotation = new(0, 0, 140), rotateSpeed = 70, lineColor = colors },
            new() { gapSize = 42, rotation = new(0, 0, -34), rotateSpeed = -45, lineColor = colors },
        ];
    }
}
