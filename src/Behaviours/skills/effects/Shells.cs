using Game.Save;
using Qel.Util;

namespace Game.Battle;

// The skills of Granny Husk: blows are answered, shells grow again, and pebbles skip.

/// <summary>Each hit on the fighter sets off a slam around it. After a number of struck enemies comes a larger slam.</summary>
public sealed class SkillAlone1000304() : LuckyArea(When.Hitted, effectId: 1000304, buff: 9019)
{
    private const string FullSlamSkill = "SkillAlone1009588", BigElbowsSkill = "SkillAlone1009590";
    private const int ShelterBuff = 9020;

    private float lastPushDistance = 1;

    private int StruckCount { get => KeptCount; set => KeptCount = value; }

    private int NeededStruckCount => Data.GetArgs<int>(FullSlamSkill, "attacknum");

    /// <summary>The skill whose icon counts the strikes; below 1 there is none.</summary>
    private int CounterSkill => Data.GetArgs<int>(FullSlamSkill, "skillid");

    protected override (float Chance, float Strength) ChanceAndStrength => (100, 1);

    protected override void OnInstall()
    {
        AtEnd(() =>
        {
            if (CounterSkill >= 1)
                m_Entity.HideSkillIcon(CounterSkill);
        });
        Publish("skillid", m_SkillData.SkillID, fighter: m_Entity);
        base.OnInstall();
        ShowStrikes();
        ShowKeptCount(ShowStrikes);
    }

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => hit.real_hit <= 0;

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        if (NeededStruckCount >= 1 && StruckCount >= NeededStruckCount)
            SlamHarder();
        else
            base.Act(target, hit);
        GameLogic.SendBuff(m_Entity, m_Entity, GetInt("defencebuffid", ShelterBuff));
    }

    protected override void Prepare(BulletTriggerCtrl area)
    {
        var size = Data.GetArgs<float>(FullSlamSkill, "size");
        if (size > 0)
            area.SetSize(size);
        area.SetAttackAction(OnAttackEntity);
    }

    private void SlamHarder()
    {
        var slamEffect = Data.GetArgs<int>(FullSlamSkill, "effecid");
        var area = slamEffect == 0
            ? null
            : GameLogic.PlaceArea<BulletTriggerCtrl>(slamEffect, m_Entity.position, m_Entity, mSkillLevel, mSkillType);
        area?.SetSize(Data.GetArgs<float>(FullSlamSkill, "size"));
        area?.AddAttackBuff(GetBuffID(9019));
        StruckCount -= NeededStruckCount;
        ShowStrikes();
    }

    private void OnAttackEntity(EntityBase entity)
    {
        StruckCount++;
        ShowStrikes();
        if (Data.GetArgs<int>(BigElbowsSkill, "isLearn") == 1)
            PushAway(entity);
    }

    private void PushAway(EntityBase entity)
    {
        var away = entity.position - m_Entity.position;
        var pushDistance = Data.GetArgs<float>(BigElbowsSkill, "backtatio");
        if (pushDistance > 0)
        {
            RayCastManager.CastMinDistance(entity.position, Utils.getAngle(away), fly: true, out var freeDistance);
            lastPushDistance = Math.Min(pushDistance, freeDistance);
        }

        var data = new HittedData { backtatio = lastPushDistance };
        data.SetDefaultAngle(Utils.getAngle(away));
        entity.SetHitted(data, force: false);
    }

    /// <summary>Shows the player how many of the enemies that the larger slam needs have been struck.</summary>
    private void ShowStrikes()
    {
        if (CounterSkill >= 1)
            m_Entity.ShowSkillCount(CounterSkill, StruckCount, NeededStruckCount);
    }
}

/// <summary>A shell takes whole hits. Some time after it is broken, another one has grown.</summary>
public sealed class SkillAlone1000308 : SkillAloneBase
{
    private const int ShellEffect = 10003080;

    private readonly OwnEffect shell = new();
    private Action<bool> setGlowing = static _ => { };
    private bool isBroken;

    private int BrokenSeconds { get => KeptCount; set => KeptCount = value; }

    [ForScripts]
    public void ResetShieldCount() => Data.ResetShieldCount();

    protected override void OnInstall()
    {
        var count = (long)GetInt("shieldcount");
        var pause = GetInt("delaytime", 5);
        setGlowing = Switch(sign => m_Entity.m_Body?.SetShengDunHuTiMaterial(sign > 0));
        AtEnd(Break);
        On<Action<long>>(fighter => ref fighter.Shield_CountAction, OnShieldCount);
        Hold(sign => Data.AddShieldCount(sign * count));
        if (pause > 0)
            Every(pause, () =>
            {
                if (!isBroken)
                    return;
                BrokenSeconds += pause;
                if (BrokenSeconds < GetInt("waitdelaytime"))
                    return;
                // Takes the charges away and gives them anew, so that the fighter never has more than before.
                Data.AddShieldCount(-count);
                Data.AddShieldCount(count);
            });
    }

    private void OnShieldCount(long shieldsLeft)
    {
        if (shieldsLeft == 0)
        {
            Break();
            isBroken = true;
            // A shell that was broken when the game was closed goes on growing.
            if (!LocalSave.Instance.Resumption.CheckOffer())
                BrokenSeconds = 0;
        }
        else if (shieldsLeft > 0)
        {
            isBroken = false;
            setGlowing(true);
            if (shell.Shown is null)
                m_Entity.PlayEffect(GetInt("resid", ShellEffect), useMap: false, onLoaded: loaded => shell.Shown = loaded);
        }
    }

    private void Break()
    {
        setGlowing(false);
        if (shell.Shown is null)
            return;
        shell.End();
        var breakEffect = GetInt("effectid");
        if (breakEffect > 0)
            m_Entity.PlayEffect(breakEffect);
    }
}

/// <summary>Raises a body where the fighter has killed somebody.</summary>
public sealed class SkillAlone1000310 : SkillAlone1035;

/// <summary>Springs hold holy water, once in each room.</summary>
public sealed class SkillAlone1000311() : OwnNumbers(("recover", 0.25f))
{
    private const string HolyWaterKey = "holywater";

    protected override void OnInstall()
    {
        AtEnd(() => SetEntityDataArgs(HolyWaterKey, false, replace: true));
        base.OnInstall();
        Publish("att", GetStr("att", "Attack% + 5"), fighter: m_Entity);
        SetEntityDataArgs(HolyWaterKey, true, replace: true);
        OnNextRoom(_ => SetEntityDataArgs(HolyWaterKey, true, replace: true));
    }
}

/// <summary>Throws a pebble every few seconds; with an upgrade, one in each of four directions.</summary>
public sealed class SkillAlone1000314 : SkillShots
{
    private const int PebbleWeapon = 6293, QuickSlingerSkillID = 1000318;
    private const string QuickSlingerSkill = "SkillAlone1000318";
    private const string HardShotSkill = "SkillAlone1009586";
    private const string FourWindsSkill = "SkillAlone1000315";

    private float pause, lastAttackTime;

    protected override void OnInstall()
    {
        pause = mHitTime;
        lastAttackTime = Updater.AliveTime;
        UpdatePause(QuickSlingerSkillID);
        On(fighter => ref fighter.OnSkillAction, UpdatePause);
        EachFrame(_ =>
        {
            if (Updater.AliveTime < lastAttackTime + pause)
                return;
            lastAttackTime = Updater.AliveTime;
            Attack();
        });
    }

    /// <summary>Reads the pause anew when the skill that shortens it has changed.</summary>
    private void UpdatePause(int action)
    {
        if (action == QuickSlingerSkillID)
            pause = GameLogic.GetEntityDataArgs<float>(QuickSlingerSkill, "time").Or(mHitTime);
    }

    private void Attack()
    {
        if (m_Entity.GetIsDead())
            return;
        var hitRatio = GetHiratio(1) * (1 + Math.Max(0, Data.GetArgs<float>(HardShotSkill, "hit_ratio")));
        var count = Data.GetArgs<int>(FourWindsSkill, "isLearn") == 1 ? 4 : 1;
        for (var i = 0; i < count; i++)
            Shoot(PebbleWeapon, Muzzle, Heading + i * 90, hitRatio, bullet => bullet.SetTarget(m_Entity));
    }
}

/// <summary>Some attacks also throw a flat stone, which skips from one enemy to the next.</summary>
public sealed class SkillAlone1000316() : LuckyEffect(When.Attack)
{
    private const string SkimmingStonesSkill = "SkillAlone1009584";
    private const int StoneWeapon = 6294;

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var skipCount = Data.GetArgs<int>(SkimmingStonesSkill, "num").Or(GetInt("arrowEjectTimes", 3));
        var hitRatio = Strength * (1 + Math.Max(0, Data.GetArgs<float>(SkimmingStonesSkill, "hit_ratio")));
        Shoot(StoneWeapon, Muzzle, Heading, hitRatio, bullet =>
        {
            bullet.SetTarget(m_Entity);
            if (bullet.mBulletTransmit is not { } shot)
                return;
            shot.SetArrowEjectDistance(GetRange(15));
            shot.ArrowEject = new(skipCount, skipCount, skipCount);
            shot.ArrowEjectOnce = true;
            bullet.UpdateBulletAttribute();
        });
    }
}
