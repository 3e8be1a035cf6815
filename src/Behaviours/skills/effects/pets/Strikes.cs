using Qel.Util;

namespace Game.Battle;

// Skills of pets that strike around the hero at a pace of their own

/// <summary>Makes a dome of cold air again and again. Other skills make it stronger, and let it come sooner.</summary>
public sealed class SkillAlone9000506() : SkillAloneTime(defaultTime: 60)
{
    private const int SnowDomeSkill = 9000506;
    private const string ColderDomeSkill = "SkillAlone9000507";
    private const string CosyDomeSkill = "SkillAlone9004031";
    private const string RoomForTwoSkill = "SkillAlone9004032";
    private const string ShiverTogetherSkill = "SkillAlone9004033";

    private float moreHitRatio, newPause;

    protected override void OnInitData()
    {
        base.OnInitData();
        TryTakeUpgrades();
    }

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnSkillAction, id =>
        {
            if (id == GetInt("skillid", 9000507) && newPause == 0 && TryTakeUpgrades())
                Register(delaytime);
        });
    }

    protected override void OnAttack()
    {
        TryTakeUpgrades();
        m_Entity.OnSkillAction?.Invoke(SnowDomeSkill);
        var dome = GameLogic.PlaceArea(GetInt("effectID", 1000968), m_Entity.position, m_Entity,
            GetHiratio(1) + moreHitRatio, GetBuffID(6005), width: 0, GetFloat("time", 3), mSkillLevel, mSkillType);
        if (dome is null)
            return;
        dome.SetRadius(GetRange(5));
        dome.SetRemoveBuff(true);
        // With these two skills the dome also helps the hero and his pets.
        Cheer(dome.SceneObject, "CheckPlayer", CosyDomeSkill);
        Cheer(dome.SceneObject, "CheckBaby", RoomForTwoSkill);
        dome.SetDestroyAction(() =>
        {
            if (!IsInit)
                return;
            var secondsSaved = GameLogic.GetEntityDataArgs<float>(m_Entity, ShiverTogetherSkill, "delaytime");
            Register(Math.Max(GetFloat("time", 3), delaytime - secondsSaved));
        });
    }

    /// <summary>Lets a part of the dome cheer the hero's side, if the skill for that is learned.</summary>
    private void Cheer(SceneObject dome, string part, string skill)
    {
        if (dome.FindDeep(part)?.GetComponent<BulletTriggerCtrl>() is not { } area)
            return;
        area.SceneObject.SetActive(GameLogic.GetEntityDataArgs<int>(skill, "isUse") > 0);
        // Areas spare the side of their maker, so this one has none.
        area.Init(entity: null, mSkillLevel, mSkillType);
    }

    /// <summary>Reads the numbers of the upgrades; true when they have brought a new pause.</summary>
    private bool TryTakeUpgrades()
    {
        ReadUpgrade(ref moreHitRatio, ColderDomeSkill);
        if (ReadUpgrade(ref newPause, ColderDomeSkill, "delaytime") <= 0)
            return false;
        delaytime = newPause;
        return true;
    }
}

/// <summary>Each enemy that another skill marks lets the next dome come sooner.</summary>
public sealed class SkillAlone9004033 : SkillAloneBase
{
    private readonly List<EntityBase> countedEnemies = [];

    protected override void OnInstall()
    {
        AtEnd(Forget);
        On(fighter => ref fighter.OnHitTarget, (target, _, _) =>
        {
            if (countedEnemies.Count >= GetCount(10) || countedEnemies.Contains(target) || !target.HaveBuff(GetBuffID(6005)))
                return;
            countedEnemies.Add(target);
            GameLogic.SetEntityDataArgs(m_Entity, ClassName, "delaytime", GetFloat("time", 1), replace: false);
        });
        On(fighter => ref fighter.OnSkillAction, id =>
        {
            if (id == GetInt("skillid", 9000506))
                Forget();
        });
    }

    private void Forget()
    {
        countedEnemies.Clear();
        GameLogic.SetEntityDataArgs(m_Entity, ClassName, "delaytime", 0f, replace: true);
    }
}

/// <summary>Pecks enemies like a woodpecker. Another skill lets it peck more of them, and they bleed.</summary>
public sealed class SkillAlone9000508 : SkillAlone9001508
{
    private const string WoodpeckerFamilySkill = "SkillAlone9000509";
    private const string HardBeakSkill = "SkillAlone9004034";

    private float upgradedCount, upgradedBuff;

    protected override float Strength => base.Strength + GameLogic.GetEntityDataArgs<float>(HardBeakSkill, "morehitpecent");

    protected override int TargetCount => (int)ReadUpgrade(ref upgradedCount, WoodpeckerFamilySkill, "count").Or(base.TargetCount);

    protected override int Buff => (int)ReadUpgrade(ref upgradedBuff, WoodpeckerFamilySkill, "buffid");
}

/// <summary>
/// The fighter squirts like a skunk again and again. Another skill sets the spray on fire. <see cref="Weapon6327"/>, the weapon of the
/// skunk itself, reads the same numbers.
/// </summary>
public sealed class SkillAlone9000526 : SkillAloneBase
{
    private const string SprayAndMatchSkill = "SkillAlone9000527";

    private float DefaultPauseSeconds => GetFloat("skillCD", 10);

    protected override void OnInstall()
    {
        ApplyOncePerRun("SkillAlone9000526_AddHp", GetStr("att"));
        Publish("range", GetRange(20));
        Publish("buffID", GetInt("buffID", 9049));
        Publish("skillCD", DefaultPauseSeconds);
        Publish("effectID", GetInt("effectID", 3500185));
        Publish("deepAttack", GetFloat("deepAttack", 50));
        var lastTime = Updater.AliveTime;
        EachFrame(_ =>
        {
            var pause = GameLogic.GetEntityDataArgs<float>(SprayAndMatchSkill, "skillCD").Or(DefaultPauseSeconds);
            if (Updater.AliveTime < lastTime + pause || !m_Entity.IsAlive())
                return;
            lastTime = Updater.AliveTime;
            Weapon6327.Squirt(m_Entity);
        });
    }
}

/// <summary>A bubble grows on the fighter, warns, and bursts. Then the next one grows.</summary>
public sealed class SkillAlone9000503 : SkillAloneBase
{
    private const float BubbleHeight = 1;

    /// <summary>How wide the bubble is before it is scaled.</summary>
    private const float BubbleWidth = 2;

    private const string MintyBubbleSkill = "SkillAlone9004027";

    private readonly OwnEffect warningMark = new();
    private readonly SequencePool cycle = new();
    private bool isGrowing;

    private float FullScale => GetFloat("scale", 5);

    protected override void OnInstall()
    {
        AtEnd(Stop);
        On(fighter => ref fighter.OnWillDead, Stop);
        On(fighter => ref fighter.OnChangeHPAction, (currentHP, _, _, _) =>
        {
            if (currentHP > 0 && !isGrowing)
                CreateBubbles();
        });
        CreateBubbles();
    }

    private void CreateBubbles()
    {
        if (!m_Entity.IsAlive() || !IsInit)
            return;
        isGrowing = true;
        var growSeconds = GetFloat("time", 15);
        var warningSeconds = Math.Min(GetFloat("warntime", 5), growSeconds);
        ShowEffect(GetInt("effectid", 1000964), bubble =>
        {
            bubble.Transform.LocalPosition = new(0, BubbleHeight, 0);
            bubble.Transform.LocalScale = default;
            cycle.Get().Change(growSeconds, progress => bubble.Transform.LocalScale = new(FullScale * progress), Ease.Linear);
        });
        cycle.Get().Wait(growSeconds - warningSeconds).Call(PlayWarn).Wait(warningSeconds).Call(PlayBomb);
    }

    private void PlayWarn() => m_Entity.PlayEffect(GetInt("warnid", 1000970), onLoaded: mark =>
    {
        warningMark.Shown = mark;
        if (mark is not null)
            mark.Transform.LocalScale = new(FullScale * BubbleWidth);
    });

    private void PlayBomb()
    {
        Stop();
        var blast = GameLogic.PlaceArea(GetInt("exportid", 1000965), m_Entity.position, m_Entity,
            GetHiratio(1), (int)GetFloat("buffid", 1083), FullScale * BubbleWidth, seconds: 0, mSkillLevel, mSkillType);
        blast?.SetHitOnce(true);
        blast?.SetEnterAction(_ =>
        {
            var healRatio = GameLogic.GetEntityDataArgs<float>(m_Entity, MintyBubbleSkill, "pecent");
            if (healRatio != 0)
                GameLogic.Send_Recover(m_Entity, (long)(healRatio * Data.MaxHP));
        });
        CreateBubbles();
    }

    private void Stop()
    {
        isGrowing = false;
        cycle.Clear();
        RemoveEffect();
        warningMark.End();
    }
}

/// <summary>
/// When the hero loses health he is quick for some seconds, a limited number of times in each room. Another skill also heals him.
/// </summary>
public sealed class SkillAlone9000400 : SkillAloneBase
{
    private const string TwiceStartledSkill = "SkillAlone9004021";
    private const string SoothingPurrSkill = "SkillAlone9004022";

    protected override void OnInstall()
    {
        var buff = GetBuffID(4005);
        var count = GetCount(1);
        var usedCount = 0;
        var isAdded = false;
        AtEnd(() => GameLogic.SendRemoveBuff(GameLogic.Self, buff));
        OnNextRoom(_ =>
        {
            usedCount = 0;
            count = GetNumberOfSkill(TwiceStartledSkill, "count", count);
        });
        On(GameLogic.Self, fighter => ref fighter.OnChangeHPAction, (_, _, _, change) =>
        {
            if (isAdded || change >= 0 || usedCount >= count)
                return;
            isAdded = true;
            usedCount++;
            var healRatio = GameLogic.GetEntityDataArgs<float>(m_Entity, SoothingPurrSkill, "pecent");
            if (healRatio != 0)
                GameLogic.Send_Recover(m_Entity, (long)(healRatio * Data.MaxHP));
            GameLogic.SendBuff(GameLogic.Self, buff);
            After(GetFloat("time", 3), () =>
            {
                isAdded = false;
                GameLogic.SendRemoveBuff(GameLogic.Self, buff);
            });
        });
    }
}

/// <summary>Some attacks also spit a fan of cherry stones, or several fans, half a second apart.</summary>
public sealed class SkillAlone9000501() : LuckyShots(When.Attack, bullet: 9000501, count: 3, spread: 105, chance: 50, pause: 3)
{
    private const string BagOfCherriesSkill = "SkillAlone9004026";
    private const float FanPauseSeconds = 0.5f;

    private Sequence? volley;

    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("ratio", 50), GetHiratio(50));

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var fanCount = GetInt("times", 1);
        var extraCount = GameLogic.GetEntityDataArgs<int>(m_Entity, BagOfCherriesSkill, "count");
        if (extraCount > 0 && GetRatioIntResult(GameLogic.GetEntityDataArgs<int>(m_Entity, BagOfCherriesSkill, "ratio")))
            fanCount = extraCount;
        volley?.Kill();
        volley = NewSequence();
        for (var i = 0; i < fanCount; i++)
            volley.Wait(i == 0 ? 0 : FanPauseSeconds).Call(CreateBullets);
    }

    protected override void CreateBullet(float currentAngle) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, m_Entity.position, currentAngle, bullet =>
        {
            Prepare(bullet);
            bullet.SetArgs(Strength);
            bullet.mBulletTransmit?.SetAttack(GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
        });
}
