namespace Game.Battle;

/// <summary>A boss that dashes at its target once or twice, or does something else.</summary>
public abstract class DashingBoss : WordedScript
{
    protected const int Minion = 3021;

    protected override void OnInitOnce() =>
        InitCallData(Minion, maxAlive: 2, count: int.MaxValue, countPerCall: 1, minRadius: 2, maxRadius: 3);

    protected override void OnInit() => AddAction(Say.Pick([(7, DashOnceOrTwice()), .. OtherMoves()]));

    /// <summary>What it may do instead of a dash, with the weight of each move.</summary>
    protected abstract (int Weight, ActionBase Step)[] OtherMoves();

    protected abstract AIMoveBase Dash();

    protected ActionBase Shoot(int weaponIndex, [IdOf("Weapon_weapon")] int defaultWeapon) =>
        Say.Seq(Say.Attack(Say.Weapon(weaponIndex, defaultWeapon)), Say.Wait(1000));

    private ActionBase DashOnceOrTwice() => Say.Seq(
        Say.Warn(300, Dash()), Say.Wait(300), Say.Choose(static _ => GetRatioIntResult(50), Say.Seq(Say.Warn(300, Dash()), Say.Wait(300))));
}

/// <summary>Also shoots, or calls small monsters.</summary>
public sealed class AI5003 : DashingBoss
{
    private const int TrailEffect = 3100016;

    protected override AIMoveBase Dash() => new AIMove1008(m_Entity, targetRatio: 1, runMs: 1000, TrailEffect);

    protected override (int Weight, ActionBase Step)[] OtherMoves() =>
        [(10, Shoot(0, 5009)), (6, Shoot(1, 8067)), (30, Say.Summon(Minion, waitMs: 1700))];
}

/// <summary>Scatters shots while it dashes.</summary>
public sealed class AI5015 : DashingBoss
{
    protected override AIMoveBase Dash() => new AIMove1036(m_Entity, targetRatio: 1, runMs: 1000);

    protected override void OnInit()
    {
        bReRandom = true;
        base.OnInit();
    }

    protected override (int Weight, ActionBase Step)[] OtherMoves() => [(5, Shoot(0, 5028)), (5, Shoot(0, 5029))];
}

/// <summary>Runs and leaves shots on its way. Half the time it attacks five times before.</summary>
public sealed class AI5007() : Script(
    s => [s.Pick((10, Run(s)), (10, s.Seq([.. s.Times(5, () => s.Seq(s.Attack(), s.Wait(500))), s.Wait(800), Run(s)])))])
{
    private const int TrailWeapon = 5015;

    private static ActionBase Run(Words s) => s.Seq(s.Move(m => new AIMove1025(m, range: 3, s.Weapon(0, TrailWeapon))), s.Wait(400));
}
