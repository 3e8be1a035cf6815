using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Skills of awakened pets. Most of them make something stronger that the pet or the hero can do already.
public sealed class SkillAlone9004001() : SkillAlone9000350("AttackValue% + 25", glows: false);

/// <summary>A pet is stronger while the hero is badly hurt.</summary>
public sealed class SkillAlone9004002() : SkillAlone9000350("Attack% + 25", glows: false)
{
    protected override void ModifyAttributes(string attribute, bool undo, bool force) =>
        GameLogic.ModifyAttributes(Data.GetBaby(GetInt("babyid", 1040102)), attribute, undo, force);
}

/// <summary>Bullets heal the fighter while the hero is badly hurt.</summary>
public sealed class SkillAlone9004003() : SkillAlone9000350("", glows: false)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnHitTarget, (_, _, hit) =>
        {
            if (bAdded && hit is { sourcetype: HitSourceType.eBullet, bulletdata: not null })
                GameLogic.Send_Recover(m_Entity, GetInt("recoverhp", 1000));
        });
    }
}

/// <summary>Hurts everybody who hits the fighter, as long as the fighter has a certain buff.</summary>
public sealed class SkillAlone9004000 : SkillAloneBase
{
    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (attacker, _, _) =>
    {
        if (!attacker.Exists() || attacker == m_Entity || !m_Entity.HaveBuff(GetBuffID(1055)))
            return;
        GameLogic.SendHit_Skill(attacker, m_Entity, -GameLogic.GetHeroAttackBase(GetHiratio(0.5f)), soundID: 0, mSkillType);
        attacker.PlayEffect(GetInt("effectid", 10008363));
    });
}

/// <summary>More doses of bleeding act at once.</summary>
public sealed class SkillAlone9004007() : StackLimit(buff: 1056)
{
    protected override int Increase(Buff_alone row) => GetCount(2);
}

/// <summary>Each choice among the thunder god's skills makes a pet stronger, for the whole run.</summary>
public sealed class SkillAlone9004011 : SkillAloneBase
{
    private const string TimesKey = "curcount";
    private const int ThunderChoice = 1;

    private int Pet => GetInt("babyid", 1040108);

    protected override void OnInstall()
    {
        var save = LocalSave.Instance;
        Strengthen(Data.GetBaby(Pet), save.GetPlayerPrefs(ClassName, TimesKey));
        // When a run is taken up again, the pet comes after its skills.
        On(fighter => ref fighter.OnAddBaby, pet =>
        {
            if (pet.ClassID == Pet)
                Strengthen(pet, save.GetPlayerPrefs(ClassName, TimesKey));
        });
        On(fighter => ref fighter.OnSkillAction, id =>
        {
            var times = save.GetPlayerPrefs(ClassName, TimesKey);
            if (id != ThunderChoice || times >= GetCount(10))
                return;
            save.SetPlayerPrefs(ClassName, TimesKey, times + 1);
            Strengthen(Data.GetBaby(Pet), 1);
        });
    }

    private void Strengthen(EntityBase? pet, int times)
    {
        for (; times > 0; times--)
            GameLogic.ModifyAttributes(pet, GetStr("att", "Attack% + 5"), undo: false, force: true);
    }
}

/// <summary>Poison hurts more. An effect shows that on a pet, as soon as the pet is there.</summary>
public sealed class SkillAlone9004017 : SkillAlone9000416
{
    protected override void OnInstall()
    {
        base.OnInstall();
        var isShown = false;
        TryShow();
        Every(1, TryShow);

        void TryShow()
        {
            if (isShown || Data.GetBaby(GetInt("babyid", 1040109)) is not { } pet)
                return;
            isShown = true;
            pet.PlayEffect(GetInt("effectid", 10008361));
        }
    }
}

/// <summary>A hit on an enemy with enough poison may deal the damage of all the poison at once.</summary>
public sealed class SkillAlone9004018() : OwnNumbers(("count", 5), ("ratio", 20))
{
    private const string PoisonIcon = "Att_Poison";

    protected override void OnInitData() => mHitTime = GetFloat("hittime", 10);

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
        {
            if (target.GetIsDead() || hit.before_hit >= 0 || hit.sourcetype is not (HitSourceType.eBullet or HitSourceType.eBullet2))
                return;
            if (target.m_HPSlider?.GetBuffCount(PoisonIcon) is not { } doses || doses < GetCount(5))
                return;
            if (!GetRatioIntResult(GetInt("ratio", 20)) || !CanHit())
                return;
            target.ExcuteBuffAllDamage(GetInt("buffID", 1005), isRemove: true);
            target.PlayEffect(GetInt("effectid", 10008362));
        });
    }
}

/// <summary>In rooms of bosses it gives all bosses a buff again and again.</summary>
public sealed class SkillAlone9004019() : SkillAloneTime(defaultTime: 30)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        OnNextRoom(_ =>
        {
            OnAttack();
            Register(delaytime);
        });
    }

    protected override void OnAttack()
    {
        if (!GameLogic.Release.MapCreatorCtrl.IsBossRoom())
            return;
        foreach (var entity in GameLogic.Release.Entity.GetEntities().ToArray())
            if (entity.IsBoos)
                GameLogic.SendBuff(entity, GetBuffID(9004));
    }
}

/// <summary>In rooms that a boss leads, some hits on him also send a bullet after him.</summary>
public sealed class SkillAlone9004023() : LuckyEffect(When.PlainBulletHit, chance: 20, pause: 10)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("ratio", 20), GetHiratio(0.6f));

    protected override void OnInstall()
    {
        Publish("bulletSpeed", GetFloat("bulletspeed", 1), fighter: m_Entity);
        base.OnInstall();
    }

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.Exists() && target.IsBoos && hit.source == m_Entity && GameLogic.Release.MapCreatorCtrl.IsLeaderRoom();

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var heading = Utils.getAngle(target!.position - m_Entity.position);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, GetInt("bulletid", 1267), Muzzle, heading, seeker =>
        {
            seeker.Follow(target);
            seeker.mBulletTransmit?.SetSkill(mSkillLevel, mSkillType, Strength, GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
        });
    }
}

/// <summary>An enemy that bleeds, or was pecked, bursts when it dies.</summary>
public sealed class SkillAlone9004036() : LuckyArea(When.Kill, effectId: 10008332, size: 1, pause: 0)
{
    private const string WoodpeckerFamilySkill = "SkillAlone9000509";

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit)
    {
        if (target is null)
            return false;
        var peckBuff = GameLogic.GetEntityDataArgs<int>(WoodpeckerFamilySkill, "buffid");
        return GameLogic.GetEntityDataArgs<bool>(target, "BuffAlone1056", "isBleed") || (peckBuff > 0 && target.HaveBuff(peckBuff));
    }

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.checkPlayer = false;
        area.SetHitOnce(false);
    }
}

/// <summary>A pet is stronger in rooms of one kind.</summary>
public sealed class SkillAlone9004049() : SkillAloneAttributes("Attack% + 50")
{
    private const int RoomKind = 2;

    protected override void OnInstall()
    {
        AtEnd(() => RemoveAttributes(force: true));
        OnNextRoom(room =>
        {
            if (room.GetRoomProduceType() == RoomKind)
                AddAttributes(force: true);
            else
                RemoveAttributes(force: true);
        });
    }

    protected override void ModifyAttributes(string attribute, bool undo, bool force) =>
        GameLogic.ModifyAttributes(Data.GetBaby(GetInt("baby_id", 1040113)), attribute, undo, force);
}

/// <summary>A pet is stronger for each enemy who is still wet from its spray, up to a limit.</summary>
public sealed class SkillAlone9004069 : SkillAloneBase
{
    private const int SprayBuff = 9049, Pet = 1040146;

    private float givenAttack;

    protected override void OnInstall()
    {
        AtEnd(() => SetBonus(0));
        On(fighter => ref fighter.OnBuffUpdate, (_, buff, _) =>
        {
            if (buff == SprayBuff)
                CountSprayed();
        });
        On(fighter => ref fighter.OnMonsterDead, _ => CountSprayed());
    }

    private void CountSprayed()
    {
        var sprayedCount = 0;
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            if (!entity.GetIsDead() && entity.HaveBuff(SprayBuff))
                sprayedCount++;
        SetBonus(Math.Min(GetFloat("morePromote", 10) * sprayedCount, GetFloat("maxPromote", 50)));
    }

    private void SetBonus(float newAttack)
    {
        if (newAttack != givenAttack && Data.GetBaby(Pet) is { } pet)
            GameLogic.ModifyAttributes(pet, $"Attack% + {ValueHelper.ConvertToString(Math.Abs(newAttack - givenAttack))}",
                newAttack < givenAttack, force: true);
        givenAttack = newAttack;
    }
}

/// <summary>A pet is stronger while a tongue holds any enemy. The buff of the tongue reads these numbers.</summary>
public sealed class SkillAlone9004083() : LatestNumbers(("hitratio", 1f))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Hold(sign => SetEntityDataArgs("isLearn", sign > 0, replace: true));
    }
}
