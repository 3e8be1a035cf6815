using Qel.Util;

namespace Game.Battle;

// Bosses that fire by a clock of their own, whatever else they do

/// <summary>Thunder strikes every three seconds; meanwhile it throws spirals and rings by turns.</summary>
public sealed class AI5041 : WordedScript
{
    private const int BoltCount = 8, ShotsPerRing = 11, SpiralShotCount = 10;
    private const float ThunderPauseSeconds = 3, BoltPauseSeconds = 0.1f, SpiralPauseSeconds = 0.1f, MuzzleDistance = 0.5f;

    private ThunderContinueMgr.ThunderContinueReceive? thunder;

    protected override void OnInitOnce()
    {
        // Puts the base on which it stands on the floor.
        if (m_Entity.m_Body?.EffectMask?.Parent is { } parent)
            BattleResourceCreator.Instance.GetEntity3097BaseCtrl(parent.SceneObject);
        Sequences.Get().Wait(ThunderPauseSeconds).Call(StartThunder).Loop();
    }

    protected override void OnInit()
    {
        bReRandom = true;
        Add(Say.PickMove(maxInARow: 1,
            () => [Say.Wait(100), ShootSpiral(), Say.Wait(500), ShootSpiral(), Say.Wait(500), ShootSpiral()],
            () => Say.Times(4, () => Say.Seq(Say.Wait(100), ShootRing()))));
    }

    protected override void OnAIDeInit() => thunder?.Deinit();

    private void StartThunder()
    {
        thunder?.Deinit();
        thunder = ThunderContinueMgr.GetThunderContinue(new()
        {
            entity = m_Entity,
            bulletid = Say.Weapon(),
            count = BoltCount,
            delay = BoltPauseSeconds,
        });
    }

    private ActionBasic.ActionBase ShootRing() => Say.AimRing(ShotsPerRing, Say.Weapon(1, 1080), isTurned: true);

    /// <summary>A full turn of shots, one after the other. Only the direction of the first one shows beforehand.</summary>
    private ActionBasic.ActionBase ShootSpiral() => Say.Aim(500, static () => [GameLogic.Random(0f, 360f)], (boss, first) =>
    {
        var angle = first[0];
        Sequences.Get().Call(() =>
        {
            var muzzle = (boss.m_Body?.LeftBullet ?? boss.Transform).Position + Utils.GetDirection(angle) * MuzzleDistance;
            GameLogic.Release.Bullet.CreateBullet(boss, Say.Weapon(0, 1079), muzzle, angle);
            angle += 360f / SpiralShotCount;
        }).Wait(SpiralPauseSeconds).Loop(SpiralShotCount);
    });
}

/// <summary>Red lines show where its next four shots will go; every ten seconds it calls three towers.</summary>
public sealed class AI5042 : OrbCaller
{
    private const int ShotWeapon = 1102;
    private const int WavePauseMs = 10000;
    private const float RestSeconds = 2, WarningSeconds = 0.6f;

    private readonly AimLines lines;

    public AI5042() : base(3107, 3109, 3111) => lines = new(this);

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        Sequences.Get().Wait(RestSeconds).Call(lines.ShowLines).Wait(WarningSeconds).Call(() => lines.CreateBullets(ShotWeapon)).Loop();
    }

    protected override void OnInit() => Add(Say.Do(_ => ThrowOrbs()), Say.Wait(WavePauseMs));

    protected override void OnAIDeInit() => lines.ClearLines();
}
