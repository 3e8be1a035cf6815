using Game.App;

namespace Game.Battle;

// Monsters that use their skills by the clock

/// <summary>Wanders, and now and then ties itself to the boss 5110 by a beam.</summary>
public sealed class AI4067() : AITimer(Skill(0, firstSeconds: 2, repeatSeconds: 5))
{
    private const int BeamWeapon = 6292;

    protected override bool UseSkill(int id)
    {
        var position = m_Entity.position;
        Add(Say.Do(self => GameLogic.Release.Bullet.CreateBullet(self, BeamWeapon, position, angle: 0)));
        return true;
    }
}

/// <summary>The shadow of a boss. It shows no health of its own; the bar of the boss tells that the shadow is there.</summary>
public sealed class AI3267() : AITimer(Skill(0, firstSeconds: 2, repeatSeconds: 3), Skill(1, firstSeconds: 20, repeatSeconds: 22))
{
    /// <summary>What the bar of the boss is told, with a 1 when the shadow has come and a 0 when it is gone.</summary>
    private const string ShadowNews = "UPDATESHADOWEFFECT";

    protected override bool CanChoose => !m_Entity.m_EntityData.IsDizzy();

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        Notice.Send(NotifyConst.BATTLE_UI_BOSSHP_UPDATE, 1, ShadowNews);
    }

    protected override void OnAIDeInit() => Notice.Send(NotifyConst.BATTLE_UI_BOSSHP_UPDATE, 0, ShadowNews);

    protected override void OnTick() => m_Entity.ShowHP(false);

    protected override void MoveWhileIdle() => RanMove(minMs: 2000, maxMs: -1);

    protected override bool UseSkill(int id)
    {
        Add(id == 0 ? [Say.Attack(Say.Weapon(0, 6320))] : [Say.Attack(Say.Weapon(1, 6321)), Say.Wait(3000)]);
        return true;
    }
}
