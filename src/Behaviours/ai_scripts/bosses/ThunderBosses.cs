namespace Game.Battle;

/// <summary>A boss that calls lightning: one of several attacks, a short rest, and one more blow.</summary>
/// <param name="chain">The weapon of strikes all over the room, one after the other.</param>
/// <param name="twice">The weapon of two blows in a row.</param>
/// <param name="closing">The weapon of the blow at the end of each round.</param>
/// <param name="column">The weapon of lightning that runs down whole columns of the room; 0 for a boss that cannot do that.</param>
/// <param name="ring">The weapon of five rings of shots; 0 for a boss that has none.</param>
public abstract class ThunderBoss([IdOf("Weapon_weapon")] int chain, [IdOf("Weapon_weapon")] int twice, [IdOf("Weapon_weapon")] int closing,
    [IdOf("Weapon_weapon")] int column = 0, [IdOf("Weapon_weapon")] int ring = 0) : WordedScript
{
    private const int RingShots = 11, Rings = 5, RingPauseMs = 500;

    private ThunderContinueMgr.ThunderContinueReceive? thunder;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>Whether it raises its arms before each attack, and not only before lightning.</summary>
    protected virtual bool AlwaysHeralds => true;

    protected override void OnInit()
    {
        bReRandom = true;
        Func<ActionBase[]>[] moves = [
            .. column == 0 ? (Func<ActionBase[]>[])[] : [Columns],
            () => [.. Heralded(), Say.AttackAhead()],
            () => [Herald(), Say.Wait(1000), Say.Do(Thunder)],
            .. ring == 0 ? (Func<ActionBase[]>[])[] : [ThrowRings],
            () => [Say.Attack(Say.Weapon(4, twice)), Say.Attack(Say.Weapon(4, twice))],
        ];
        Add([.. Say.Drawn(inARow: 1, moves), Say.Wait(500, 1200), Say.Attack(Say.Weapon(4, closing))]);
    }

    protected override void OnAIDeInit() => thunder?.Deinit();

    /// <summary>Lightning runs down whole columns of the room.</summary>
    protected virtual ActionBase[] Columns() => [Herald(), Say.Wait(1000), .. get_thunder(SafeLane(), pause: 80)];

    protected virtual ActionBase[] ThrowRings() => [
        .. Enumerable.Range(0, Rings)
            .SelectMany(_ => (ActionBase[])[.. Heralded(), Say.Ring(RingShots, Say.Weapon(5, ring), turns: true), Say.Wait(RingPauseMs)]),
        Say.Wait(500),
    ];

    /// <summary>Lightning runs down these columns side by side.</summary>
    /// <param name="pause">Milliseconds from row to row.</param>
    protected ActionBase[] get_thunder(int[] columns, int pause)
    {
        var height = Map.height;
        return [Say.Do(_ => Run()), Say.Wait(height * pause)];

        void Run()
        {
            var run = Later.Get();
            for (var row = 0; row < height; row++)
            {
                var y = row;
                run.Call(() => Strike(columns, y)).Wait(pause / 1000f);
            }
        }
    }

    /// <summary>All columns but three side by side.</summary>
    protected static int[] SafeLane()
    {
        var middle = Math.Min(GameRandom.Range(1, Map.width + 1), Map.width - 2);
        return [.. Enumerable.Range(0, Map.width).Where(x => Math.Abs(x - middle) > 1)];
    }

    protected ActionBase Herald() => Say.Event(AnimationCtrlBase.Skill);

    private ActionBase[] Heralded() => Say.If(AlwaysHeralds, Herald());

    private void Strike(int[] columns, int row)
    {
        foreach (var x in columns)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(2, column), Map.GetWorldPosition(x, row), angle: 0);
    }

    private void Thunder(EntityBase boss)
    {
        thunder?.Deinit();
        thunder = ThunderContinueMgr.GetThunderContinue(new() { entity = boss, bulletid = Say.Weapon(0, chain), count = 8, delay = 0.15f });
    }
}

/// <summary>Lets lightning run down seven random columns of the room.</summary>
public sealed class AI5038() : ThunderBoss(chain: 5106, twice: 1255, closing: 8075, column: 8017, ring: 1256)
{
    private const int StruckColumns = 7;

    protected override bool AlwaysHeralds => false;

    protected override ActionBase[] Columns()
    {
        List<int> columns = [.. Enumerable.Range(0, Map.width)];
        columns.RandomSort();
        return [Herald(), Say.Wait(1000), .. get_thunder([.. columns.Take(StruckColumns)], pause: 80)];
    }
}

public sealed class AI5101() : ThunderBoss(chain: 6266, twice: 6261, closing: 6261);

public sealed class AI5102() : ThunderBoss(chain: 6266, twice: 6261, closing: 6261, column: 6262, ring: 6265);

/// <summary>
/// Lets lightning run down the room three times, each time with another lane that stays safe. Each of its rings is turned further.
/// </summary>
public sealed class AI5103() : ThunderBoss(chain: 6266, twice: 6261, closing: 6261, column: 6262, ring: 6265)
{
    private const int Lanes = 3, Rings = 5, RingShots = 11;
    private const float TurnDegrees = 45;

    protected override ActionBase[] Columns() =>
        [
            Herald(),
            .. Enumerable.Range(0, Lanes).SelectMany(_ => (ActionBase[])[Herald(), Say.Wait(10), .. get_thunder(SafeLane(), pause: 40)]),
        ];

    protected override ActionBase[] ThrowRings() => [
        .. Enumerable.Range(0, Rings)
            .SelectMany(i => (ActionBase[])[Herald(), Say.Ring(RingShots, Say.Weapon(5, 6265), from: TurnDegrees * i), Say.Wait(300)]),
        Say.Wait(500),
    ];
}
