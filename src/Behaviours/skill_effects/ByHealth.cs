using Game.Save;

namespace Game.Battle;

// Effects that work as long as somebody's health is right for them.

/// <summary>Does what the health of its fighter asks for.</summary>
public abstract class WatchingHealth : SkillAloneBase
{
    /// <summary>Looks now, and whenever its health or the most that it can have changes.</summary>
    protected void WatchHealth(Action look)
    {
        On(fighter => ref fighter.OnChangeHPAction, (_, _, _, _) => look());
        On(fighter => ref fighter.OnMaxHpUpdate, (_, _) => look());
        look();
    }
}

/// <summary>Faster attacks while the fighter is badly hurt.</summary>
public sealed class SkillAlone3002 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var below = Number(0);
        var speed = (long)Number(1);
        var faster = Switch(sign => Data.ExcuteAttributes("AttackSpeed%", sign * speed));
        On(fighter => ref fighter.OnChangeHPAction, (_, _, part, _) => faster(part <= below));
    }
}

/// <summary>Changes an attribute while health is below a number of per cent.</summary>
public sealed class SkillAlone1081 : SkillAloneBase
{
    protected override void OnInstall()
    {
        if (!HasTwoArgs())
            return;
        var below = Number(0);
        var stronger = Switch(m_SkillData.Args![1]);
        On(fighter => ref fighter.OnChangeHPAction, (_, _, part, _) => stronger(part < below / 100));
    }
}

/// <summary>An attribute below a part of health, which is seen.</summary>
public sealed class SkillAlone1000708 : WatchingHealth
{
    protected override void OnInstall()
    {
        var below = GetFloat("hppct");
        var att = GetStr("addatt");
        if (below == 0 || att.Length == 0)
            return;
        var stronger = Switch(att);
        var seen = Switch(sign =>
        {
            RemoveEffect();
            if (sign > 0)
                m_Entity.PlayEffect(GetInt("effectid"), onLoaded: shown => effect = shown);
        });
        WatchHealth(Check);

        void Check()
        {
            var hurt = Data.GetHPPercent() < below;
            stronger(hurt);
            seen(hurt);
        }
    }
}

/// <summary>An attribute while the fighter is unhurt.</summary>
public sealed class SkillAlone1009505 : WatchingHealth
{
    protected override void OnInstall()
    {
        var stronger = Switch(GetStr("att", "Attack% + ") + ValueHelper.ConvertToString(Rolled().first));
        WatchHealth(Check);

        void Check() => stronger(Data.CurrentHP == Data.MaxHP);
    }
}

/// <summary>Rage: below a line of health, which the bar shows, the fighter grows and hits much harder.</summary>
public class SkillAlone9003001 : WatchingHealth
{
    protected virtual string Attribute => GetStr("att", "Attack% + 300");

    protected override void OnInstall()
    {
        var below = GetFloat("hppercent", 30) / 100;
        var scale = GetFloat("scale", 2);
        ShowLine(below);
        var stronger = Switch(Attribute);
        var larger = Switch(sign =>
        {
            // Only its looks: it is as easy to hit as before.
            m_Entity.m_Body?.FadeScale(sign > 0 ? scale : 1, 1);
            if (sign > 0)
                ShowEffect(GetInt("effectid", 1000928));
            else
                RemoveEffect();
        });
        WatchHealth(Check);

        void Check()
        {
            var rages = Data.GetHPPercent() < below;
            stronger(rages);
            larger(rages);
        }
    }

    /// <summary>Marks that part of health on the bar; only the skill of this number does so.</summary>
    protected virtual void ShowLine(float below)
    {
        if (m_SkillData.SkillID == 9003001)
            Hold(() => m_Entity.m_HPSlider?.ShowHPLine(true, below), () => m_Entity.m_HPSlider?.ShowHPLine(false, 0));
    }
}

/// <summary>The same rage, as strong as the item that carries the skill has rolled.</summary>
public sealed class SkillAlone1009506 : SkillAlone9003001
{
    protected override string Attribute => GetStr("att", "Attack + ") + ValueHelper.ConvertToString(Rolled().first);

    protected override void ShowLine(float below) =>
        Hold(() => m_Entity.m_HPSlider?.ShowHPLine2(true, below), () => m_Entity.m_HPSlider?.ShowHPLine2(false, 0));
}

/// <summary>Each lost tenth of its health makes the fighter hit harder for some seconds.</summary>
public sealed class SkillAlone1009534 : SkillAloneBase
{
    private const int Angry = 1010535, Tenths = 10;

    private Sequence? calm;

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        var stronger = Switch($"Attack% + {ValueHelper.ConvertToString(Rolled().first)}");
        var glow = Switch(sign =>
        {
            RemoveEffect();
            if (sign > 0)
                KeepEffect(Angry);
        });
        var kept = Save.BattleIn?.WolfEquipAngryNum ?? 0;
        var tenth = kept > 0 ? kept : Tenths;
        On(fighter => ref fighter.OnWillDead, () => Rage(false));
        On(fighter => ref fighter.OnChangeHPAction, (now, most, _, _) =>
        {
            var left = (int)MathF.Ceiling((float)now / most * Tenths);
            if (now < 1 || left == tenth)
                return;
            var isWorse = left < tenth;
            tenth = left;
            Save.BattleIn?.WolfEquipAngryNum = left;
            if (!isWorse)
                return;
            Rage(true);
            calm?.Kill();
            calm = After(GetFloat("holdtime", 5), () => Rage(false));
        });

        void Rage(bool on)
        {
            stronger(on);
            glow(on);
        }
    }
}

/// <summary>Below nine tenths of its health the fighter recovers more, and lightning hits harder.</summary>
public sealed class SkillAlone4100007 : WatchingHealth
{
    private const float Below = 0.9f;

    protected override void OnInstall()
    {
        var more = GetHiratio(0.2f);
        var recover = GetFloat("recover", 0.05f);
        var hurt = Switch(sign =>
        {
            SetEntityDataArgs("hitratio", sign > 0 ? more : 0f, true);
            SetEntityDataArgs("recover", sign * recover, false);
        });
        WatchHealth(Check);

        void Check() => hurt(Data.GetHPPercent() < Below);
    }
}

/// <summary>An attribute while the hero, whoever has the skill, is badly hurt.</summary>
public class SkillAlone9000350(string defineAtt = "AttackValue% + 2") : SkillAloneAttributes(defineAtt)
{
    protected override void OnInstall()
    {
        var below = GetFloat("hppercent", 30) / 100;
        // Also when it falls at one blow: it may stand up again.
        AtEnd(() => RemoveAttributes(true));
        On(GameLogic.Self, fighter => ref fighter.OnChangeHPAction, (_, _, part, _) =>
        {
            if (part < below)
                AddAttributes(true);
            else
                RemoveAttributes(true);
        });
    }
}

/// <summary>A badly hurt hero makes the fighter pass over stones.</summary>
public sealed class SkillAlone9000351 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var below = GetFloat("hppercent", 30) / 100;
        var flies = Switch(sign =>
        {
            Data.Modify_FlyStone(sign);
            if (sign > 0)
                TellHero("宠物：无视障碍");
        });
        On(GameLogic.Self, fighter => ref fighter.OnChangeHPAction, (_, _, part, _) => flies(part < below));
    }
}

/// <summary>An attribute below the part of health that the item has rolled.</summary>
public sealed class SkillAlone1005500 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var below = Rolled().first / 100;
        var stronger = Switch(GetStr("addatt", "CritRate% + 100"));
        On(fighter => ref fighter.OnChangeHPAction, (_, _, part, _) => stronger(part < below));
    }
}

/// <summary>Hits harder while it is badly hurt.</summary>
public sealed class SkillAlone1006 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var below = GetFloat("hppct");
        var more = GetFloat("ratio");
        var stronger = Switch(sign => Data.Modify_HP2Attack(sign * more));
        On(fighter => ref fighter.OnChangeHPAction, (_, _, part, _) => stronger(part < below));
    }
}

/// <summary>Once in a run, when it is nearly dead: a wave throws all back and heals the fighter for each whom it meets.</summary>
public sealed class SkillAlone1008000 : SkillAloneBase
{
    private const string Used = "bWillDead";
    private const int Wave = 1000936;

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall() => On(fighter => ref fighter.OnChangeHPAction, (_, _, part, change) =>
    {
        if (change >= 0 || part > GetFloat("hppercent", 0.1f))
            return;
        if (GameLogic.PausedDmg || Save.GetPlayerPrefsBool(ClassName, Used))
            return;
        Save.SetPlayerPrefsBool(ClassName, Used, true);
        m_Entity.PlayEffect(GetInt("effectid", Wave), onLoaded: Begin);
    });

    private void Begin(SceneObject? shown)
    {
        if (shown?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return;
        var (strength, heal, _) = Rolled(GetHiratio(100), 2);
        area.Init(m_Entity, mSkillLevel, mSkillType, strength / 100, 0, GetFloat("size", 12));
        area.SetDestroyTime(GetFloat("time", 2));
        area.SetHitOnce(true);
        area.SetFilterPlayer(true);
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(strength / 100), true);
        area.SetEnterAction(_ => GameLogic.Send_Recover(m_Entity, (long)(heal / 100 * Data.MaxHP), 0));
    }
}

/// <summary>Takes less damage while it is badly hurt, and for the first seconds nothing can hold it.</summary>
public sealed class SkillAlone1008100 : WatchingHealth
{
    private const string Skin = "JiuMingMaoPiJia_01", Ice = "Att_Ice";
    private const int Vest = 1000937, Fear = 1071, Petrified = 4001;

    private static readonly string[] immunities = ["fearbuff", "icebuff", "petrifactionbuff", "dizzybuff"];

    private Sequence? seq;

    protected override void OnInstall()
    {
        var (below, less, _) = Rolled(GetFloat("hppercent", 25), GetFloat("hitratio", 50));
        var resists = Goods_goods.GetGoodData(GetStr("addatt", "DamageResist% - 50"))?.goodType ?? "";
        var free = Switch(sign =>
        {
            foreach (var kind in immunities)
                GameLogic.SetEntityDataArgs(m_Entity, kind, kind, sign, false);
            m_Entity.m_Body?.SetMaterial(sign > 0, Skin);
            RemoveEffect();
            if (sign > 0)
                m_Entity.PlayEffect(GetInt("effectid", Vest), onLoaded: shown => effect = shown);
        });
        var safer = Switch(sign =>
        {
            Data.ExcuteAttributes(resists, sign * (long)(less * 100));
            seq?.Kill();
            BreakFree();
            free(sign > 0);
            if (sign > 0)
                seq = After(GetFloat("time", 7), () => free(false));
        });
        On(fighter => ref fighter.OnWillDead, () => safer(false));
        WatchHealth(Check);

        void Check()
        {
            if (!m_Entity.GetIsDead())
                safer(Data.GetHPPercent() <= below / 100);
        }
    }

    private void BreakFree()
    {
        if (Data.IsDizzy())
            m_Entity.RemoveDizzy();
        m_Entity.RemoveBuff(Ice);
        GameLogic.SendRemoveBuff(m_Entity, Fear);
        GameLogic.SendRemoveBuff(m_Entity, Petrified);
    }
}
