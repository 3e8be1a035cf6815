namespace Game.Battle;

/// <summary>A boss that calls lightning: one of several attacks, a short rest, and one more blow.</summary>
/// <param name="chainWeapon">The weapon of strikes all over the room, one after the other.</param>
/// <param name="doubleWeapon">The weapon of two blows in a row.</param>
/// <param name="closingWeapon">The weapon of the blow at the end of each round.</param>
/// <param name="columnWeapon">The weapon of lightning that runs down whole columns of the room; 0 for a boss that cannot do that.</param>
/// <param name="ringWeapon">The weapon of five rings of shots; 0 for a boss that has none.</param>
public abstract class ThunderBoss(
    [IdOf("Weapon_weapon")] int chainWeapon,
    [IdOf("Weapon_weapon")] int doubleWeapon,
    [IdOf("Weapon_weapon")] int closingWeapon,
    [IdOf("Weapon_weapon")] int columnWeapon = 0,
    [IdOf("Weapon_weapon")] int ringWeapon = 0) : WordedScript
{
    private const int ShotsPerRing = 11, RingCount = 5;

    private ThunderContinueMgr.ThunderContinueReceive? thunder;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>Whether it raises its arms before each attack, and not only before lightning.</summary>
    protected virtual bool ShouldAlwaysRaiseArms => true;

    protected override void OnInit()
    {
        bReRandom = true;
        List<Func<ActionBase[]>> moves = [];
        if (columnWeapon != 0)
            moves.Add(StrikeColumns);
        moves.Add(() => [.. RaiseArmsBeforeAttack(), Say.AttackAhead()]);
        moves.Add(() => [RaiseArms(), Say.Wait(1000), Say.Do(StartThunder)]);
        if (ringWeapon != 0)
            moves.Add(ThrowRings);
        moves.Add(() => [Say.Attack(Say.Weapon(4, doubleWeapon)), Say.Attack(Say.Weapon(4, doubleWeapon))]);
        Add([.. Say.PickMove(maxInARow: 1, moves.ToArray()), Say.Wait(500, 1200), Say.Attack(Say.Weapon(4, closingWeapon))]);
    }

    protected override void OnAIDeInit() => thunder?.Deinit();

    /// <summary>Lightning runs down whole columns of the room.</summary>
    protected virtual ActionBase[] StrikeColumns() => [RaiseArms(), Say.Wait(1000), .. get_thunder(ColumnsBesideSafeLane(), pauseMs: 80)];

    protected virtual ActionBase[] ThrowRings() => [
        .. Enumerable.Range(0, RingCount)
            .SelectMany(_ => (ActionBase[])
            [
                .. RaiseArmsBeforeAttack(), Say.AimRing(ShotsPerRing, Say.Weapon(5, ringWeapon), isTurned: true),
            ]),
        Say.Wait(500),
    ];

    /// <summary>Lightning runs down these columns side by side.</summary>
    /// <param name="pauseMs">Milliseconds from row to row.</param>
    protected ActionBase[] get_thunder(int[] columns, int pauseMs)
    {
        var height = Map.height;
        return [Say.Do(_ => Run()), Say.Wait(height * pauseMs)];

        void Run()
        {
            var strikes = Sequences.Get();
            for (var row = 0; row < height; row++)
            {
                var y = row;
                strikes.Call(() => StrikeRow(columns, y)).Wait(pauseMs / 1000f);
            }
        }
    }

    /// <summary>All columns of the room except a lane of three, in which the hero is safe.</summary>
    protected static int[] ColumnsBesideSafeLane()
    {
        var middle = Math.Min(GameRandom.Range(1, Map.width + 1), Map.width - 2);
        return [.. Enumerable.Range(0, Map.width).Where(x => Math.Abs(x - middle) > 1)];
    }

    protected ActionBase RaiseArms() => Say.Event(AnimationCtrlBase.Skill);

    private ActionBase[] RaiseArmsBeforeAttack() => Say.If(ShouldAlwaysRaiseArms, RaiseArms());

    private void StrikeRow(int[] columns, int row)
    {
        foreach (var x in columns)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(2, columnWeapon), Map.GetWorldPosition(x, row), angle: 0);
    }

    private void StartThunder(EntityBase boss)
    {
        thunder?.Deinit();
        thunder = ThunderContinueMgr.GetThunderContinue(new()
        {
            entity = boss,
            bulletid = Say.Weapon(0, chainWeapon),
            count = 8,
            delay = 0.15f,
        });
    }
}

/// <summary>Lets lightning run down seven random columns of the room.</summary>
public sealed class AI5038() : ThunderBoss(chainWeapon: 5106, doubleWeapon: 1255, closingWeapon: 8075, columnWeapon: 8017, ringWeapon: 1256)
{
    private const int StruckColumnCount = 7;

    protected override bool ShouldAlwaysRaiseArms => false;

    protected override ActionBase[] StrikeColumns()
    {
        List<int> columns = [.. Enumerable.Range(0, Map.width)];
        columns.RandomSort();
        return [RaiseArms(), Say.Wait(1000), .. get_thunder([.. columns.Take(StruckColumnCount)], pauseMs: 80)];
    }
}

public sealed class AI5101() : ThunderBoss(chainWeapon: 6266, doubleWeapon: 6261, closingWeapon: 6261);

public sealed class AI5102()
    : ThunderBoss(chainWeapon: 6266, doubleWeapon: 6261, closingWeapon: 6261, columnWeapon: 6262, ringWeapon: 6265);

/// <summary>
/// Lets lightning run down the room three times, each time with another lane that stays safe. Each of its rings is turned further.
/// </summary>
public sealed class AI5103() : ThunderBoss(chainWeapon: 6266, doubleWeapon: 6261, closingWeapon: 6261, columnWeapon: 6262, ringWeapon: 6265)
{
    private const int LaneCount = 3, RingCount = 5, ShotsPerRing = 11;
    private const float DegreesBetweenRings = 45;

    protected override ActionBase[] StrikeColumns() =>
        [
            RaiseArms(),
            .. Enumerable.Range(0, LaneCount)
                .SelectMany(_ => (ActionBase[])[RaiseArms(), Say.Wait(10), .. get_thunder(ColumnsBesideSafeLane(), pauseMs: 40)]),
        ];

    protected override ActionBase[] ThrowRings() => [
        .. Enumerable.Range(0, RingCount)
            .SelectMany(i => (ActionBase[])
            [
                RaiseArms(), Say.AimRing(ShotsPerRing, Say.Weapon(5, 6265), fixedAngle: DegreesBetweenRings * i, ms: 300),
            ]),
        Say.Wait(500),
    ];
}
