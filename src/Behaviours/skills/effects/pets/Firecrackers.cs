/*
 * Sets off charged groups of enemies on a timer. Each frame ExplodeAll goes through the groups
 * kept on the fighter. A group with explosions left and its pause over goes to Explode, which hits
 * the living members and joins them with lines that do damage. A group with none left goes to End,
 * which takes off the debuff and drops the group. The count and the time of the last explosion
 * live in the group, so the skill itself keeps nothing between frames.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Enemies that thunder has charged explode in groups: each member of a group adds one explosion, and lightning joins the members.
/// <see cref="BuffAlone9013"/> forms the groups.
/// </summary>
public sealed class SkillAlone9000520()
    : OwnNumbers(("debuffid", 9013), ("exploderange", 15f), ("waringtime", 3f),
        ("explodercdtime", 5f), ("waringeffectid", 10008377), ("maxnum", 1))
{
    private const float LineHeight = 0.1f;
    private const string RaincloudScarfSkill = "SkillAlone9003002";
    private const string LouderBangSkill = "SkillAlone9004054";

    [IdOf("Fx_fx")] private int ExplosionEffect => GetInt("explodeeffectid", 10008378);

    private float HitRatio => GetFloat("explodehitratio", 0.5f);

    /// <summary>What the storm skill adds to the hit ratio of explosions and lines.</summary>
    private float StormBonus => GetSkillFloat(RaincloudScarfSkill, "morehit");

    protected override void OnInstall()
    {
        base.OnInstall();
        EachFrame(_ => ExplodeAll());
    }

    private void ExplodeAll()
    {
        if (!m_Entity.IsAlive() || m_Entity.GetElectriExpoder() is not { } groups)
            return;
        // Runs backwards because End removes the group at hand, which must not shift those still
        // to be visited. A used-up group ends without waiting for the pause. With explodelagtime
        // 1, a group that last exploded at 10 explodes again in the first frame after 11.
        for (var i = groups.Count - 1; i >= 0; i--)
            if (groups[i].ExplodeTimes < 1)
                End(groups[i]);
            else if (Updater.AliveTime > groups[i].LastExplodeTime + GetFloat("explodelagtime", 1))
                Explode(groups[i]);
    }

    private void Explode(EntityData.ElectriExpoder group)
    {
        group.ExplodeOnce();
        if (ExplosionEffect == 0)
            return;
        // Two members are joined by one line. Of three or more the last is also joined to the first.
        var members = group.ExploderList;
        // Members A, B, C start with C and get the lines C-A, A-B and B-C. Members A, B start with
        // null, so A draws nothing and B draws A-B.
        var lastMember = members.Count >= 3 ? members[^1] : null;
        // Goes over a copy, since a hit may kill a member and change the list during the loop.
        foreach (var member in members.ToArray())
        {
            CreateExplode(member);
            CreateElectricLine(lastMember, member);
            lastMember = member;
        }
    }

    private void End(EntityData.ElectriExpoder group)
    {
        foreach (var member in group.ExploderList)
        {
            if (!member.Exists())
                continue;
            GameLogic.SendRemoveBuff(member, GameLogic.Self, GetInt("debuffid", 9013));
            var endEffect = GetInt("cdeffectid", 10008379);
            if (endEffect != 0)
                member.PlayEffect(endEffect);
        }

        m_Entity.RemoveElectriExpoder(group);
    }

    private void CreateExplode(EntityBase target)
    {
        if (!target.IsAlive())
            return;
        // The last part is a percentage: 0.5 with no storm bonus and morePecent 20 gives 0.7.
        // Lines do without it.
        var hitRatio = HitRatio + StormBonus + GetSkillFloat(LouderBangSkill, "morePecent") / 100;
        target.CacheElectricExplodeWaringEffect();
        PlayEffect(ExplosionEffect, target.position);
        GameLogic.SendHit_Skill(target, GameLogic.Self, -GameLogic.GetHeroAttackBase(hitRatio), mSkillType);
    }

    /// <summary>Draws a line between two members, which hurts enemies that cross it.</summary>
    private void CreateElectricLine(EntityBase? from, EntityBase to)
    {
        if (!from.IsAlive() || !to.IsAlive())
            return;
        var id = GetInt("lineeffectid", 10008371);
        if (PlayEffect(id, from.position with { Y = LineHeight }) is not { } line)
        {
            Debug.LogWarningFormat("读取Fx_fx数据失败:{0}", id);
            return;
        }

        line.GetComponent<ThunderLineCtrl>()?.UpdateEntity(from, to, growSeconds: 0);
        if (line.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return;
        area.EnaleAutoDestroy(false);
        // Stretches the area from one member to the other: 6 apart gives a Z scale of 6.
        area.Transform.LocalScale = new(1, 1, System.Numerics.Vector3.Distance(from.position, to.position));
        area.Init(m_Entity, mSkillLevel, mSkillType);
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(HitRatio + StormBonus), force: true);
        area.SetTriggerType(BulletTriggerType.BulletTriggerType_0);
        area.AddFilter(from);
        area.AddFilter(to);
    }

    private float GetSkillFloat(string skill, string key) => GameLogic.GetEntityDataArgs<float>(m_Entity, skill, key);
}
