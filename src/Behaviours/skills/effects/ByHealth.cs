using Game.Save;

namespace Game.Battle;

// Skills that work as long as somebody's health is low or high enough

/// <summary>A skill that depends on the health of its fighter.</summary>
public abstract class WatchingHealth : SkillAloneBase
{
    /// <summary>What shows that the fighter hits harder, and that he attacks faster.</summary>
    internal const int AngryGlow = 1000945, SpeedGlow = 1000948;

    /// <summary>Calls this now, and whenever the fighter's health or its highest health changes.</summary>
    protected void WatchHealth(Action check)
    {
        On(fighter => ref fighter.OnChangeHPAction, (_, _, _, _) => check());
        On(fighter => ref fighter.OnMaxHpUpdate, (_, _) => check());
        check();
    }
}

/// <summary>Faster attacks while the fighter is badly hurt.</summary>
public sealed class SkillAlone3002 : WatchingHealth
{
    protected override void OnInstall()
    {
        var threshold = GetArgNumber(0);
        var speed = (long)GetArgNumber(1);
        var setFaster = Showing(SpeedGlow, Switch(sign => Data.ExcuteAttributes("AttackSpeed%", sign * speed)));
        WatchHealth(() => setFaster(Data.GetHPPercent() <= threshold));
    }
}

/// <summary>Changes an attribute while health is below a number of per cent.</summary>
public sealed class SkillAlone1081 : WatchingHealth
{
    protected override void OnInstall()
    {
        if (!HasTwoArgs())
            return;
        var threshold = GetArgNumber(0);
        var setStronger = Showing(AngryGlow, Switch(m_SkillData.Args![1]));
        WatchHealth(() => setStronger(Data.GetHPPercent() < threshold / 100));
    }
}

/// <summary>Changes an attribute, and shows an effect, while health is below a part of the highest.</summary>
public sealed class SkillAlone1000708 : WatchingHealth
{
    protected override void OnInstall()
    {
        var threshold = GetFloat("hppct");
        var attribute = GetStr("addatt");
        if (threshold == 0 || attribute.Length == 0)
            return;
        var setStronger = Showing(GetInt("effectid", AngryGlow), Switch(attribute));
        WatchHealth(() => setStronger(Data.GetHPPercent() < threshold));
    }
}

/// <summary>Changes an attribute while the fighter is unhurt.</summary>
public sealed class SkillAlone1009505 : WatchingHealth
{
    protected override void OnInstall()
    {
        var setStronger = Switch(GetStr("att", "Attack% + ") + ValueHelper.ConvertToString(RolledNumbers().first));
        WatchHealth(Check);

        void Check() => setStronger(Data.CurrentHP == Data.MaxHP);
    }
}

/// <summary>Rage: below a line of health, which the bar shows, the fighter grows and hits much harder.</summary>
public class SkillAlone9003001 : WatchingHealth
{
    private const int GiantsNightshirtSkill = 9003001;

    protected virtual string Attribute => GetStr("att", "Attack% + 300");

    protected override void OnInstall()
    {
        var threshold = GetFloat("hppercent", 30) / 100;
        var scale = GetFloat("scale", 2);
        ShowLine(threshold);
        var setStronger = Switch(Attribute);
        var setLarger = Switch(sign =>
        {
            // Only the model grows: the fighter is as easy to hit as before.
            m_Entity.m_Body?.Grow(sign, scale);
            if (sign > 0)
                ShowEffect(GetInt("effectid", 1000928));
            else
                RemoveEffect();
        });
        WatchHealth(Check);

        void Check()
        {
            var isRaging = Data.GetHPPercent() < threshold;
            setStronger(isRaging);
            setLarger(isRaging);
        }
    }

    /// <summary>Marks that part of health on the bar. Of the skills with this class only one does so.</summary>
    protected virtual void ShowLine(float threshold)
    {
        if (m_SkillData.SkillID == GiantsNightshirtSkill)
            Hold(() => m_Entity.m_HPSlider?.ShowHPLine(true, threshold), () => m_Entity.m_HPSlider?.ShowHPLine(false, hpRatio: 0));
    }
}

/// <summary>Rage below a line of health, as strong as the item that carries the skill has rolled.</summary>
public sealed class SkillAlone1009506 : SkillAlone9003001
{
    protected override string Attribute => GetStr("att", "Attack + ") + ValueHelper.ConvertToString(RolledNumbers().first);

    protected override void ShowLine(float threshold) =>
        Hold(() => m_Entity.m_HPSlider?.ShowHPLine2(true, threshold), () => m_Entity.m_HPSlider?.ShowHPLine2(false, hpRatio: 0));
}

/// <summary>Each lost tenth of its health makes the fighter hit harder for some seconds.</summary>
public sealed class SkillAlone1009534 : SkillAloneBase
{
    private const int RageEffect = 1010535;
    private const int TenthCount = 10;

    private Sequence? rageEnd;

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        var setStronger = Switch($"Attack% + {ValueHelper.ConvertToString(RolledNumbers().first)}");
        var setGlow = Switch(sign =>
        {
            RemoveEffect();
            if (sign > 0)
                ShowLastingEffect(RageEffect);
        });
        var savedTenths = Save.BattleIn?.WolfEquipAngryNum ?? 0;
        var lastTenths = savedTenths > 0 ? savedTenths : TenthCount;
        On(fighter => ref fighter.OnWillDead, () => SetRaging(false));
        On(fighter => ref fighter.OnChangeHPAction, (currentHP, maxHP, _, _) =>
        {
            var tenthsLeft = (int)MathF.Ceiling((float)currentHP / maxHP * TenthCount);
            if (currentHP < 1 || tenthsLeft == lastTenths)
                return;
            var isWorse = tenthsLeft < lastTenths;
            lastTenths = tenthsLeft;
            Save.BattleIn?.WolfEquipAngryNum = tenthsLeft;
            if (!isWorse)
                return;
            SetRaging(true);
            rageEnd?.Kill();
            rageEnd = After(GetFloat("holdtime", 5), () => SetRaging(false));
        });

        void SetRaging(bool on)
        {
            setStronger(on);
            setGlow(on);
        }
    }
}

/// <summary>Below nine tenths of its health the fighter recovers more, and lightning hits harder.</summary>
public sealed class SkillAlone4100007 : WatchingHealth
{
    private const float HealthThreshold = 0.9f;

    protected override void OnInstall()
    {
        var bonusRatio = GetHiratio(0.2f);
        var recover = GetFloat("recover", 0.05f);
        var setHurt = Switch(sign =>
        {
            SetEntityDataArgs("hitratio", sign > 0 ? bonusRatio : 0f, replace: true);
            SetEntityDataArgs("recover", sign * recover, replace: false);
        });
        WatchHealth(Check);

        void Check() => setHurt(Data.GetHPPercent() < HealthThreshold);
    }
}

/// <summary>Changes an attribute of the fighter while the hero is badly hurt.</summary>
/// <param name="glows">Whether one sees that; one glow is enough for all skills of a pet.</param>
public class SkillAlone9000350(string defaultAttribute, bool glows) : SkillAloneAttributes(defaultAttribute)
{
    public SkillAlone9000350() : this("AttackValue% + 2", glows: true)
    {
    }

    protected override void OnInstall()
    {
        var threshold = GetFloat("hppercent", 30) / 100;
        // Also when the fighter dies at one blow: it may get up again.
        AtEnd(() => RemoveAttributes(force: true));
        var setStronger = glows ? Showing(WatchingHealth.AngryGlow, SetStronger) : SetStronger;
        On(GameLogic.Self, fighter => ref fighter.OnChangeHPAction, (_, _, healthRatio, _) => setStronger(healthRatio < threshold));
    }

    private void SetStronger(bool isOn)
    {
        if (isOn)
            AddAttributes(force: true);
        else
            RemoveAttributes(force: true);
    }
}

/// <summary>The fighter passes over stones while the hero is badly hurt.</summary>
public sealed class SkillAlone9000351 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var threshold = GetFloat("hppercent", 30) / 100;
        var setFlying = Switch(sign =>
        {
            Data.Modify_FlyStone(sign);
            if (sign > 0)
                ShowTextAtHero("宠物：无视障碍");
        });
        On(GameLogic.Self, fighter => ref fighter.OnChangeHPAction, (_, _, healthRatio, _) => setFlying(healthRatio < threshold));
    }
}

/// <summary>Changes an attribute while health is below the part that the item has rolled.</summary>
public sealed class SkillAlone1005500 : WatchingHealth
{
    protected override void OnInstall()
    {
        var threshold = RolledNumbers().first / 100;
        var setStronger = Showing(AngryGlow, Switch(GetStr("addatt", "CritRate% + 100")));
        WatchHealth(() => setStronger(Data.GetHPPercent() < threshold));
    }
}

/// <summary>The fighter hits harder while it is badly hurt.</summary>
public sealed class SkillAlone1006 : WatchingHealth
{
    protected override void OnInstall()
    {
        var threshold = GetFloat("hppct");
        var bonusRatio = GetFloat("ratio");
        var setStronger = Showing(AngryGlow, Switch(sign => Data.Modify_HP2Attack(sign * bonusRatio)));
        WatchHealth(() => setStronger(Data.GetHPPercent() < threshold));
    }
}

/// <summary>
/// Once in a run, when the fighter is nearly dead, a wave hits all enemies around it and heals it for each of them.
/// </summary>
public sealed class SkillAlone1008000 : SkillAloneBase
{
    private const string UsedKey = "bWillDead";
    private const int WaveEffect = 1000936;

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall() => On(fighter => ref fighter.OnChangeHPAction, (_, _, healthRatio, change) =>
    {
        // It is kept for later when he falls at once: it could not heal him any more.
        if (change >= 0 || healthRatio > GetFloat("hppercent", 0.1f) || m_Entity.GetIsDead())
            return;
        if (GameLogic.PausedDmg || Save.GetPlayerPrefsBool(ClassName, UsedKey))
            return;
        Save.SetPlayerPrefsBool(ClassName, UsedKey, true);
        m_Entity.PlayEffect(GetInt("effectid", WaveEffect), onLoaded: StartWave);
    });

    private void StartWave(SceneObject? wave)
    {
        if (wave?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return;
        var (hitPercent, healPercent, _) = RolledNumbers(GetHiratio(100), 2);
        const int NoBuff = 0;
        area.Init(m_Entity, mSkillLevel, mSkillType, hitPercent / 100, NoBuff, GetFloat("size", 12));
        area.SetDestroyTime(GetFloat("time", 2));
        area.SetHitOnce(true);
        area.SetFilterPlayer(true);
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitPercent / 100), force: true);
        area.SetEnterAction(_ => GameLogic.Send_Recover(m_Entity, (long)(healPercent / 100 * Data.MaxHP)));
    }
}

/// <summary>The fighter takes less damage while it is badly hurt. For the first seconds nothing can stun or frighten it.</summary>
public sealed class SkillAlone1008100 : WatchingHealth
{
    private const string VestMaterial = "JiuMingMaoPiJia_01", IceIcon = "Att_Ice";
    private const int VestEffect = 1000937, FearBuff = 1071, StoneBuff = 4001;

    private static readonly string[] immunities = ["fearbuff", "icebuff", "petrifactionbuff", "dizzybuff"];

    private Sequence? freedomEnd;

    protected override void OnInstall()
    {
        var (healthPercent, reductionPercent, _) = RolledNumbers(GetFloat("hppercent", 25), GetFloat("hitratio", 50));
        var resistance = Goods_goods.GetGoodData(GetStr("addatt", "DamageResist% - 50"))?.goodType ?? "";
        var setFree = Switch(sign =>
        {
            foreach (var kind in immunities)
                GameLogic.SetEntityDataArgs(m_Entity, kind, kind, sign, replace: false);
            m_Entity.m_Body?.SetMaterial(sign > 0, VestMaterial);
            RemoveEffect();
            if (sign > 0)
                m_Entity.PlayEffect(GetInt("effectid", VestEffect), onLoaded: loaded => effect = loaded);
        });
        var setSafer = Switch(sign =>
        {
            Data.ExcuteAttributes(resistance, sign * (long)(reductionPercent * 100));
            freedomEnd?.Kill();
            BreakFree();
            setFree(sign > 0);
            if (sign > 0)
                freedomEnd = After(GetFloat("time", 7), () => setFree(false));
        });
        On(fighter => ref fighter.OnWillDead, () => setSafer(false));
        WatchHealth(Check);

        void Check()
        {
            if (!m_Entity.GetIsDead())
                setSafer(Data.GetHPPercent() <= healthPercent / 100);
        }
    }

    private void BreakFree()
    {
        if (Data.IsDizzy())
            m_Entity.RemoveDizzy();
        m_Entity.RemoveBuff(IceIcon);
        GameLogic.SendRemoveBuff(m_Entity, FearBuff);
        GameLogic.SendRemoveBuff(m_Entity, StoneBuff);
    }
}
