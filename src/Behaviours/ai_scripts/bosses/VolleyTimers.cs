using Qel.Util;

namespace Game.Battle;

// Bosses that fire by a clock of their own, whatever else they do

/// <summary>Thunder strikes every three seconds; meanwhile it throws spirals and rings by turns.</summary>
public sealed class AI5041() : Script(
    s => [
        s.Wait(100),
        .. s.Drawn(1, () => [s.Do(Spiral), s.Wait(1000), s.Do(Spiral), s.Wait(1000), s.Do(Spiral)],
            () => [Ring(s), s.Wait(600), Ring(s), s.Wait(600), Ring(s), s.Wait(600), Ring(s)]),
        s.Warn(500),
    ],
    again: true)
{
    private const int Bolts = 8, RingShots = 11, SpiralShots = 10;
    private const float ThunderPause = 3, BoltPause = 0.1f, SpiralPause = 0.1f, Ahead = 0.5f;

    private ThunderContinueMgr.ThunderContinueReceive? thunder;

    protected override void OnInitOnce()
    {
        if (m_Entity.m_Body?.EffectMask?.Parent is { } parent)
            BattleResourceCreator.Instance.GetEntity3097BaseCtrl(parent.SceneObject);
        Later.Get().Wait(ThunderPause).Call(Thunder).Loop();
    }

    protected override void OnAIDeInit() => thunder?.Deinit();

    private void Thunder()
    {
        thunder?.Deinit();
        thunder = ThunderContinueMgr.GetThunderContinue(new()
        {
            entity = m_Entity,
            bulletid = Say.Weapon(),
            count = Bolts,
            delay = BoltPause,
        });
    }

    private static ActionBasic.ActionBase Ring(Words s) => s.Ring(RingShots, s.Weapon(1, 1080), turns: true);

    /// <summary>A full turn of shots, one after the other.</summary>
    private static void Spiral(EntityBase boss)
    {
        if ((boss as EntityCallBase)?.GetAI() is not AI5041 ai)
            return;
        var angle = GameLogic.Random(0f, 360f);
        ai.Later.Get().Call(() =>
        {
            var muzzle = (boss.m_Body?.LeftBullet ?? boss.Transform).Position;
            GameLogic.Release.Bullet.CreateBullet(boss, ai.Say.Weapon(0, 1079), muzzle + Utils.GetDirection(angle) * Ahead, angle);
            angle += 360f / SpiralShots;
        }).Wait(SpiralPause).Loop(SpiralShots);
    }
}

/// <summary>Red lines show where its next four shots will go; every ten seconds it calls three towers.</summary>
public sealed class AI5042 : OrbCaller
{
    private const int Round = 10000, Shot = 1102;
    private const float Rest = 2, Warning = 0.6f;

    private readonly AimLines lines;

    public AI5042() : base(3107, 3109, 3111) => lines = new(this);

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        Later.Get().Wait(Rest).Call(lines.ShowLines).Wait(Warning).Call(() => lines.CreateBullets(Shot)).Loop();
    }

    protected override void OnInit() => Add(Say.Do(_ => Wave()), Say.Wait(Round));

    protected override void OnAIDeInit() => lines.ClearLines();
}
